/*
 * Checks the XML reader by itself, without objects or templates: what it keeps of a well-formed
 * text, and which line and message a malformed one yields. Both tests go through Read, which puts
 * the text into a file and loads it.
 */
using System.Linq;
using Xunit;

namespace Engine.Tests.Assets;

public class XmlContentTests : ContentFixture
{
    [Fact]
    public void Elements_keep_their_attributes_texts_and_lines()
    {
        var root = Read("\uFEFF<?xml version='1.0'?>\n<!-- <no> -->\n<scene a = \"1 &lt; 2 &amp; &#x41;\" b='say \"x\"'>\n  <Text>\n one &gt; two\n</Text><!-- - -->\n<object/></scene>\n");

        Assert.Equal(("1 < 2 & A", "say \"x\""), (root.Find("a")!.Text, root.Find("b")!.Text));
        Assert.Equal([("Text", 4, "one > two"), ("object", 7, "")], root.Children.Select(c => (c.Name, c.Place.Line, c.Text)));
    }

    [Theory]
    [InlineData("<a>\n<b>\n</a>", "3: 'a' is closed, but 'b' of line 2 is still open")]
    [InlineData("<a>\n<b/>\n", "3: the element 'a' of line 1 is not closed")]
    [InlineData("<a\nx=1/>", "2: expected a value in quotes for 'x'")]
    [InlineData("<a x='1>", "1: expected a value in quotes for 'x'")]
    [InlineData("<a x='1' x='2'/>", "1: 'x' stands twice in one element")]
    [InlineData("<a x='R&D'/>", "1: expected '&amp;' for the sign '&'")]
    [InlineData("<a x='&euro;'/>", "1: there is no sign '&euro;'")]
    [InlineData("<a/>\n<b/>", "2: expected nothing after the first element")]
    [InlineData("<a><!-- </a>", "1: this comment has no end")]
    [InlineData("<a", "1: expected '>' in the element 'a'")]
    [InlineData("", "1: expected an element")]
    public void A_fault_is_told_with_its_line(string xml, string expected)
    {
        var error = Assert.Throws<ContentError>(() => Read(xml));
        Assert.Equal(expected, $"{error.Place.Line}: {error.Message}");
    }

    private ContentElement Read(string xml)
    {
        Write("a.xml", xml);
        return XmlContent.Load(System.IO.Path.Combine(ContentFolder, "a.xml"), "a.xml");
    }
}
