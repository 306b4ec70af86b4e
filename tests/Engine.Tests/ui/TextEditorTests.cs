/*
 * Runs one key or insertion per case against a TextEditor, with text, caret and selection packed
 * into a string. The marks are taken out to set the value, their places become MoveTo calls, and
 * the result is written with the caret mark again for comparison.
 */
using System;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class TextEditorTests
{
    /// <summary>The caret is written as |, the other end of a selection as [.</summary>
    [Theory]
    [InlineData("one two|", "left word", "one |two")]
    [InlineData("one |two", "left word", "|one two")]
    [InlineData("on|e two", "right word", "one |two")]
    [InlineData("one [two|", "left", "one |two")]
    [InlineData("one [two|", "delete", "one |")]
    [InlineData("on|e", "delete", "on|")]
    [InlineData("one| two", "back", "on| two")]
    [InlineData("a\U0001F984|", "back", "a|")]
    [InlineData("one [two| three", "type", "one XY| three")]
    [InlineData("A long title|", "type", "A long titleXY|")]
    [InlineData("A longer title|", "type", "A longer title|")]
    [InlineData("|", "back", "|")]
    public void Keys_do_what_writers_expect(string before, string key, string after)
    {
        var editor = new TextEditor();
        editor.SetValue(before.Replace("|", "").Replace("[", ""));
        var anchor = before.IndexOf('[');
        if (anchor >= 0)
            editor.MoveTo(anchor, false);
        // The [ stands before the | and takes up a place itself, so "one [two|" gives anchor 4 and
        // caret 8 - 1 = 7.
        editor.MoveTo(before.IndexOf('|') - (anchor >= 0 ? 1 : 0), anchor >= 0);
        var byWord = key.EndsWith("word", StringComparison.Ordinal);
        switch (key.Split(' ')[0])
        {
            case "left": editor.Step(-1, byWord, false); break;
            case "right": editor.Step(1, byWord, false); break;
            case "delete": editor.Delete(1, false); break;
            case "back": editor.Delete(-1, false); break;
            // "A long title" has 12 letters and takes XY up to 14; "A longer title" has 14 already
            // and takes nothing.
            case "type": editor.Insert("XY", mostLetters: 14); break;
        }
        Assert.Equal(after, editor.Value.Insert(editor.Caret, "|"));
        Assert.Equal(editor.Start, editor.End);
    }
}
