/*
 * Checks property wrappers that can be switched off and values that report their changes. The
 * first test flips switches and reads back through the same objects, so its steps depend on their
 * order. The second hangs a list's Add on onValueChanged and compares what was collected.
 */
using Game;
using Tests.Engine;

namespace Tests.Toolkit;

/// <summary>Settings of templates, and values that tell of their changes.</summary>
public sealed class PropertyTests : StageTest
{
    [Fact]
    public void What_is_switched_off_reads_as_nothing_and_keeps_its_value()
    {
        var optional = new VimoOptionalProperty<float>();
        // A write while the property is off is dropped: once switched on it reads 0, not 5. The 3
        // assigned through the conversion is stored and outlives being switched off and on.
        optional.Value = 5;
        optional.Used = true;
        Assert.Equal(0, optional.Value);
        optional = 3;
        optional.Used = false;
        Assert.Equal(0, optional.Value);
        Assert.True(optional.ValueIsEquals(new()));
        optional.Used = true;
        Assert.Equal(3, optional.Value);
        Assert.False(optional.ValueIsEquals(new()));

        var named = new VimoAlternativeProperty<int, string>("Resume");
        named.First = 4;
        Assert.Equal((0, "Resume"), (named.First, named.Second));
        Assert.False(named.ValueIsEquals(new(0)));
        Assert.True(named.ValueIsEquals(new("Resume")));
        Assert.Equal("[VimoAlternativeProperty: FirstUsed=False, Second=Resume]", named.ToString());
        Assert.False(named.ValueIsEquals(new((string?)null)));
        Assert.True(VimoAlternativeProperty<int, string>.ValueIsEquals(new((string?)null), new((string?)null)));

        // Two ranges with the same ends are two things.
        var range = new VimoOptionalRangeProperty<int>(1, 2);
        Assert.False(range.ValueIsEquals(new VimoOptionalRangeProperty<int>(1, 2)));
        Assert.True(range.ValueIsEquals(new VimoOptionalRangeProperty<int>(range.Value)));
    }

    [Fact]
    public void Small_steps_add_up_to_a_change()
    {
        var told = new List<float>();
        var value = new VimoDetectableFloatValue(0, -0.1f) { onValueChanged = told.Add };
        // The gap is measured from the last value told, with the size of -0.1 as the limit: 0.05
        // and 0.1 are too near 0, 0.15 is told, and 0.2 is just 0.05 further.
        foreach (var step in new[] { 0.05f, 0.1f, 0.15f, 0.2f }) value.Value = step;
        Assert.Equal([0.15f], told);

        var word = new VimoDetectableValue<string?>(null);
        word.Value = "new";
        var words = new List<string?>();
        word.onValueChanged = words.Add;
        word.Value = "new";
        word.Value = null;
        Assert.Equal(new string?[] { null }, words);
    }
}
