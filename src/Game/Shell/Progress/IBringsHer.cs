namespace Game;

/// Shows only a part of her. For her star all of her comes, and then the child goes on where she was.
public interface IBringsHer
{
    IEnumerator BringHer();
    IEnumerator TakeHerBack();
}
