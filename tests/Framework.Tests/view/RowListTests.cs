/*
 * Tests that RowList fills its rows from a list, reuses them and survives a row that fails. It
 * runs on the game's own content, whose ScrollList template supplies the row with its name text
 * and button. The local Fill writes the names and collects the clicked ones.
 */
using Engine.Ui;
using Tavu.View;
using Xunit;

namespace Larkmere.Tests.Views;

public class RowListTests() : ContentFixture(GameContent.Folder)
{
    [Fact]
    public void Rows_follow_their_list_and_are_used_again()
    {
        var list = EngineObject.Copy(Assets.Load<SceneObject>("ui/ScrollList")!).GetBelow<RowList>()!;
        List<string> chosen = [];
        Fill("Axe", "Bow", "Club");
        var first = list.Rows.First();
        Fill("Dagger", "Epee");
        Assert.Equal(["Dagger", "Epee"], list.Rows.Select(WordsOf));
        Assert.Same(first, list.Rows.First());

        // The row has forgotten what it did before.
        first.Require<Button>().Clicked.Invoke();
        Assert.Equal(["Dagger"], chosen);

        // A kept row is destroyed from outside, so the next filling has to do without it and
        // create a replacement.
        EngineObject.DestroyNow(first);
        // The exception for this name is announced to the host beforehand. Its row is left out,
        // and the names after it are still filled in.
        Host.Expect("broken");
        Fill("Flail", "broken", "Glaive", "Halberd");
        Assert.Equal(["Flail", "Glaive", "Halberd"], list.Rows.Select(WordsOf));
        list.Clear();
        Assert.Empty(list.Rows);

        void Fill(params string[] names) => list.Fill(names, (row, name) =>
        {
            row.Transform.FindChild("Name")!.Require<Text>().Value = name != "broken" ? name : throw new InvalidOperationException(name);
        }, chosen.Add);
    }

    private static string WordsOf(SceneObject row) => row.Transform.FindChild("Name")!.Require<Text>().Value;
}
