namespace Game;

/// <summary>A room that shows only a part of her. For her star all of her comes, and then the child goes on where she was.</summary>
public interface IBringsHer
{
    IEnumerator BringHer();

    /// <summary>True if she stays there, so that nobody waits until she has thanked.</summary>
    bool Stays => false;

    IEnumerator TakeHerBack();
}
