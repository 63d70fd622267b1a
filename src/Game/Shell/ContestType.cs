namespace Game;

/// <summary>What she competes on.
/// Saved games keep these numbers; what is new comes last.</summary>
public enum ContestType { None = -1, Floor = 0, UnevenBars = 1, BalanceBeam = 2, Vault = 3 }
