namespace Game;

/// What she competes on.
public enum ContestType { None = -1, Floor, UnevenBars, BalanceBeam, Vault }
