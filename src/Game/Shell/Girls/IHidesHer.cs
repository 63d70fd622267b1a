namespace Game;

/// <summary>Marks what lies over the room and hides her: great moments wait until it has gone.</summary>
public interface IHidesHer;
