/*
 * Covers the RichText tags, the log heads and the shared string builder. Tag methods wrap what the
 * text holds so far, while + appends outside the existing tags, so the order of the calls decides
 * the nesting.
 */
using Tavu.Core.Debugging.HtmlBuilder;
using Xunit;

namespace Larkmere.Tests.Utils;

public class RichTextTests
{
    [Fact]
    public void Later_tags_enclose_earlier_ones()
    {
        Assert.Equal("<color=#ff0000ff><b>abc</b></color>", "abc".Bold().Red());
        Assert.Equal("[x]", "x".BctSquare());
        Assert.Equal("<size=12>x</size>", "x".Size());
        Assert.Equal("<color=#FF000080>x</color>", "x".Color(new Engine.Color(1, 0, 0, 0.5f)));
    }

    [Fact]
    public void Added_text_stays_outside_of_tags()
    {
        Assert.Equal("Count<b>5</b>", "Count" + "5".Bold());
        Assert.Equal("<b>5</b> units", "5".Bold() + " units");
        // Italic comes after the addition and therefore encloses " units" too, which Bold did not.
        Assert.Equal("<i><b>5</b> units</i>", ("5".Bold() + " units").Italic());
        Assert.Equal("<b>a</b><i>b</i>", "a".Bold() + "b".Italic());
    }

    [Fact]
    public void Copies_of_a_text_share_what_is_added()
    {
        var text = "x".Bold();
        var copy = text;
        // The result is dropped on purpose: Italic changes the text it is called on, and the copy
        // made earlier shows the new tag as well.
        text.Italic();
        Assert.Equal("<i><b>x</b></i>", copy);
        Assert.Equal("", default(RichText).Bold());
        Assert.Equal("", RichText.EMPTY);
    }

    [Fact]
    public void Log_heads_name_their_caller()
    {
        Assert.Equal("[RichTextTests] ", Log.I(this));
        Assert.Equal("[DataStorageUtils] Load ", Log.I("DataStorageUtils", "Load"));
    }

    [Fact]
    public void One_builder_is_kept_until_a_larger_one_is_asked_for()
    {
        var first = RichText.GetStringBuilder();
        Assert.Same(first, RichText.GetStringBuilder());
        // Asking for one more than the present capacity makes the kept builder too small, so it
        // has to be replaced.
        RichText.CachedStringBuilderMinCapacity = first.Capacity + 1;
        Assert.True(RichText.GetStringBuilder().Capacity > first.Capacity);
        // The settings are static and outlive this test, so they are set again for whoever asks
        // for a builder next.
        RichText.CachedStringBuilderMinCapacity = 512;

        RichText.CacheStringBuilder = false;
        Assert.NotSame(RichText.GetStringBuilder(), RichText.GetStringBuilder());
        RichText.CacheStringBuilder = true;
    }
}
