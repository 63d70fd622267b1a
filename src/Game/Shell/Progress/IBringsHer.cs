namespace Game;

/// A room that shows only a part of her. For her star all of her comes, and then the child goes on where she was.
public interface IBringsHer
{
    IEnumerator BringHer();

    /// True if she stays there, so that nobody waits until she has thanked.
    bool Stays => false;

    IEnumerator TakeHerBack();
}
