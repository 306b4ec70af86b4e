/*
 * Checks that ContentCheck.Run finds mistakes in content files and reports them with path, line
 * and message. The tests write small files with Write, some right and some wrong, and compare the
 * full list of problems, so a false alarm fails them as much as a missed mistake. Barn and Door
 * carry the mixture of nullable, defaulted and required members that the rule about missing values
 * needs.
 */
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using Xunit;

namespace Engine.Tests.Assets;

/// <summary>
/// Cart is the one member that must be authored. Back may be null by its type and Roof by its
/// attribute, while Front has a default, whose own members are still checked.
/// </summary>
public class Barn : Component
{
    [Authored] public Cart Cart = null!;
    [Authored] public Door? Back;
    [Authored, AllowNull] public SceneObject Roof = null;
    [Authored] public Door Front { get; private set; } = new();
}

/// <summary>
/// Guard is required wherever a Door is made. Wood has a default, and a number is never null.
/// </summary>
public class Door
{
    [Authored] public string Wood = "Oak";
    [Authored] public UnitAsset Guard = null!;
    [Authored] public int Width;
}

public class ContentCheckTests : ContentFixture
{
    [Fact]
    public void All_mistakes_are_listed_at_once_and_the_game_hears_nothing_of_it()
    {
        // Both lists are static, so entries left by other tests have to go before their emptiness
        // can prove anything.
        Cart.Heard.Clear();
        UnitAsset.Hooks.Clear();
        Write("assets/a.json", """
            { "A": { "$type": "UnitAsset", "Cost": 1, "Cost": 2 },
              "B": { "Cost": 1 },
              "A": { "$type": "UnitAsset" } }
            """);
        Write("assets/b.json", """{ "C": { "$type": "UnitAsset", "Next": "D" } }""");
        Write("templates/T.xml", "<object><Cart/>\n<LocalizedText Term='Unit/Archr'/>\n<LocalizedText Term='Unit/Archer'/></object>");
        Write("templates/Broken.xml", "<object>");
        Write("scenes/S.xml", "<scene>\n<include template='U'/>\n<object><Cart Trailer='T' Load='#1'/></object></scene>");
        Write("texts/en-US.json", """{ "@name": "English", "Unit/Archer": "Archer" }""");
        // One wrong letter makes two problems: a term unknown to the English texts, and an English
        // term without a German text.
        Write("texts/de-DE.json", """{ "@name": "German", "Unit/Arche": "Bogenschütze" }""");

        var problems = ContentCheck.Run().Select(p => p.ToString());

        // Sorted by path and then by line, not in the order in which the files were written.
        Assert.Equal(
        [
            "assets/a.json:1: 'Cost' stands twice in one object",
            "assets/a.json:2: expected \"$type\" with the class of 'B'",
            "assets/a.json:3: the name 'A' is taken by assets/a.json:1",
            "assets/b.json:1: UnitAsset.Next: there is no UnitAsset 'D'",
            "scenes/S.xml:2: there is no template 'U'",
            "templates/Broken.xml:1: the element 'object' of line 1 is not closed",
            "templates/T.xml:2: the term 'Unit/Archr' has no English text",
            "texts/de-DE.json:1: the term 'Unit/Arche' has no English text, did you mean 'Unit/Archer'?",
            "texts/de-DE.json:1: the term 'Unit/Archer' has no text in this language",
        ], problems);
        Assert.Empty(Cart.Heard);
        Assert.Empty(UnitAsset.Hooks);
    }

    [Fact]
    public void Controls_that_no_pointer_can_reach_are_mistakes()
    {
        // This panel lets the pointer through, so including the box gives a Button nothing to be
        // hit by.
        Write("templates/Box.xml", "<object><Panel CatchesPointer='false'/></object>");
        Write("templates/T.xml", """
            <object>
              <include template='Box'><Button/></include>
              <include template='Box'><ScrollView/><object><Image/><Button/></object></include>
              <object><Button/><object><Text/></object></object>
              <object><Button/><object><Toggle/><Image/></object></object>
            </object>
            """);
        Assert.Equal(["templates/T.xml:2: nothing catches the pointer for this Button: it needs a graphic with CatchesPointer", "templates/T.xml:5: nothing catches the pointer for this Button: it needs a graphic with CatchesPointer"],
            ContentCheck.Run().Select(p => p.ToString()));
    }

    [Fact]
    public void What_is_declared_as_never_null_must_be_authored()
    {
        Write("assets/a.json", """{ "Dog": { "$type": "UnitAsset" } }""");
        // Front has its Guard, so the missing one in the expected list is that of Back: once a
        // nullable Door is written, its own members are required.
        Write("templates/Alone.xml", "<object><Cart/>\n<Barn Back='{ \"Width\": 2 }' Front='{ \"Guard\": \"Dog\" }'/></object>");
        // Two that include this one fill it, and one that includes one of them does not need to.
        Write("templates/Open.xml", "<object><object name='Barn'><Barn Front='{ \"Guard\": \"Dog\" }'/></object></object>");
        Write("templates/Filled.xml", "<object><Cart/><include template='Open'>\n<set path='Barn'><Barn Cart='#Cart'/></set></include><object name='Cart'><Cart/></object></object>");
        Write("templates/Outer.xml", "<object><include template='Filled'/></object>");
        Write("scenes/S.xml", "<scene><object/>\n<include template='Open'/></scene>");
        // Nobody fills this one.
        Write("templates/Never.xml", "<object>\n<Barn Front='{ \"Guard\": \"Dog\" }'/></object>");
        // Two includes without a Cart still make one problem, placed in the template itself.
        Write("templates/User.xml", "<object><include template='Never'/><include template='Never'/></object>");

        Assert.Equal(
        [
            "scenes/S.xml:2: Barn.Cart is missing: expected a Cart",
            "templates/Alone.xml:2: Barn.Cart is missing: expected a Cart",
            "templates/Alone.xml:2: Door.Guard is missing: expected a UnitAsset",
            "templates/Never.xml:2: Barn.Cart is missing: expected a Cart",
        ], ContentCheck.Run().Select(p => p.ToString()));
    }

    [Fact]
    public void A_model_with_too_many_corners_is_a_mistake_like_others()
    {
        Write("templates/T.xml", "<object>\n<Model/><object><Solid Shape='Ball' Sides='400'/></object></object>");
        var problem = Assert.Single(ContentCheck.Run());
        Assert.Equal(2, problem.Place.Line);
        Assert.Contains("65535 is the most", problem.Message);
    }
}
