/*
 * Checks how a pool lends copies of a template and takes them back. Kept copies sleep until they
 * are lent, and returned ones go out again in the order they came back. The ball is asked for both
 * by its path and as a loaded template, and both ways must reach the same copies.
 */
using Tests.Engine;

namespace Tests.Ui;

public sealed class ObjectPoolTests : StageTest
{
    readonly ObjectPool pool;
    readonly Template ball;

    public ObjectPoolTests()
    {
        pool = new SceneObject("pool").Enter().Add<ObjectPool>();
        Resources.Reset();
        Templates.Register("test/ball", () => Seen("ball"));
        ball = Resources.Load<Template>("test/ball")!;
    }

    [Fact]
    public void Copies_sleep_until_they_are_wanted_and_come_back()
    {
        Assert.False(pool.IsInPool("test/ball"));
        pool.AddToPool("test/ball", 2);
        SceneObject[] kept = [.. pool.Object.Children];
        Steps(1);
        Assert.Equal("", Heard());

        var shelf = new SceneObject("shelf").Enter();
        // Two copies were kept, so the third has to be made on the spot, and be awake like the
        // others.
        SceneObject first = pool.Allocate("test/ball", shelf)!, second = pool.Allocate(ball, new(1, 2, 3), Quaternion.Identity), third = pool.Allocate(ball);
        Assert.Equal(kept, [first, second]);
        Assert.Equal((shelf, new Vector3(1, 2, 3), true), (first.Parent, second.Position, third.ActiveInScene));

        pool.Release(second);
        pool.Release(first);
        Assert.False(first.ActiveInScene || pool.IsInstanceAllocated(first));
        Assert.Same(second, pool.Allocate(ball));
        Assert.Same(first, pool.Allocate(ball));
    }

    [Fact]
    public void What_the_pool_does_not_know_is_destroyed()
    {
        var (twice, forgotten, gone) = (pool.Allocate(ball), pool.Allocate(ball), pool.Allocate(ball));
        pool.Release(twice);
        pool.Release(twice);
        Assert.True(twice.Destroyed);
        gone.Destroy();
        pool.Release(gone);
        // One ball was destroyed after it had come back, another while it was lent; neither may be
        // handed out now.
        var next = pool.Allocate(ball);
        Assert.False(next.Destroyed);

        // This leaves lent copies alive until they are released, whereas RemoveFromPoolAll below
        // destroys them at once.
        pool.RemoveFromPool("test/ball");
        Assert.False(forgotten.Destroyed || pool.IsInPool(ball));
        pool.Release(forgotten);
        Assert.True(forgotten.Destroyed);

        var last = pool.Allocate(ball);
        pool.RemoveFromPoolAll();
        Assert.True(last.Destroyed);
    }
}
