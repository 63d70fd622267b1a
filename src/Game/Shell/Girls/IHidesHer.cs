namespace Game;

/// Marks what lies over the room and hides her: great moments wait until it has gone.
public interface IHidesHer;
