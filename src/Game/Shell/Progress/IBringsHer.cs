namespace Game;

/// Shows only a part of her. For her star all of her comes, and then the child goes on where she was.
public interface IBringsHer
{
    IEnumerator BringHer();

    /// She needn't go again: nobody waits until she has thanked.
    bool Stays => false;

    IEnumerator TakeHerBack();
}
