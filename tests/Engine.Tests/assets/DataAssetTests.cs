/*
 * Checks how data assets are read from JSON into objects: values, references, hooks and the
 * messages for mistakes. The types at the top serve as samples, with UnitAsset holding a member
 * for each kind of value that is tried. The tests write files, load assets by name and look at the
 * members, at the static list UnitAsset.Hooks, which records when hooks run, and at the host's
 * log. After a mistake they also check that the rest of the asset was still read.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Animation;
using Xunit;

namespace Engine.Tests.Assets;

using Assets = Engine.Assets;

/// <summary>
/// Not a set of flags, so "Warrior, Archer" must be refused. Enum.Parse alone would accept it and
/// combine 1 and 2 into 3, which is no Slot.
/// </summary>
public enum Slot { None, Warrior, Archer }

[Flags]
public enum Ground { Land = 1, Water = 2, Hills = 16 }

public interface IEffect;

public class AddEffect : IEffect
{
    [Authored] public int Value;
}

/// <summary>
/// The keys are assets, written in JSON by their names.
/// </summary>
public class Prices : Dictionary<UnitAsset, int>;

/// <summary>
/// Can be written as a bare number, which goes into _percent: 20 makes a Factor of 1 + 20 / 100 =
/// 1.2.
/// </summary>
public class Bonus : IAuthoredCallbacks
{
    [Authored] private int _percent;
    public float Factor { get; private set; }
    public void BeforeSave() { }
    /// <summary>
    /// Factor is derived, so it can be worked out only after _percent has been filled. The divisor
    /// is a float, since whole numbers would cut 20 / 100 down to 0.
    /// </summary>
    public void AfterLoad() => Factor = 1 + _percent / 100f;
}

public abstract class NamedAsset : DataAsset
{
    /// <summary>
    /// Private and declared in a base class, yet content files can set it under this very name.
    /// Title has no attribute and is refused.
    /// </summary>
    [Authored] private string _title = "no title";
    public string Title => _title;
}

public class UnitAsset : NamedAsset
{
    /// <summary>
    /// Shared by all instances and tests, so it must be cleared before each test that reads it.
    /// </summary>
    public static readonly List<string> Hooks = [];

    /// <summary>
    /// The default of 7 lets a test see that a refused value left the member untouched.
    /// </summary>
    [Authored] public int Cost { get; private set; } = 7;
    [Authored] public Slot Slot;
    [Authored] public Ground Allowed;
    /// <summary>
    /// Loaded together with its owner, unlike Heir, which waits until its Value is asked for.
    /// </summary>
    [Authored] public UnitAsset? Next;
    [Authored] public Later<UnitAsset> Heir = new();
    [Authored] public List<IEffect> Effects = [];
    [Authored] public UnitAsset?[] Rivals = [];
    [Authored] public Dictionary<Slot, float> Strength = [];
    [Authored] public Prices Prices = [];
    [Authored] public Vector3 Offset;
    [Authored] public Quaternion Turn;
    [Authored] public Color Color;
    [Authored] public LayerMask Layers;
    [Authored] public Rect Area;
    [Authored] public Curve Curve = new();
    [Authored] public Curve Ease = new();
    [Authored] public Gradient Gradient = new();
    [Authored] public TimeSpan Time;
    [Authored] public int? Limit;
    [Authored] public Bonus Bonus = new();
    /// <summary>
    /// Without the attribute, so naming it in a file is an error.
    /// </summary>
    public int NotAuthored = 3;

    /// <summary>
    /// Reads the cost of the neighbour to show whether that one was already filled when this hook
    /// ran.
    /// </summary>
    protected override void WhenCreated() => Hooks.Add($"created {AssetName}, next costs {Next?.Cost}");
    protected override void WhenEnabled() => Hooks.Add($"enabled {AssetName}");
    protected override void WhenDestroyed() => Hooks.Add($"destroyed {AssetName}");
}

public class DataAssetTests : ContentFixture
{
    /// <summary>
    /// xUnit makes a new instance for each test and each case of a theory, so the list starts empty
    /// every time.
    /// </summary>
    public DataAssetTests() => UnitAsset.Hooks.Clear();

    [Fact]
    public void Every_kind_of_value_is_read_into_its_member()
    {
        Write("assets/units.json", """
            {
              // The plainest of all.
              "Archer": { "$type": "UnitAsset", "_title": "Archer", "Cost": 12, "Slot": "Archer", "Allowed": "Land, Hills",
                "Effects": [ { "$type": "AddEffect", "Value": 2 }, { "$type": "AddEffect", "Value": -3 } ],
                "Strength": { "Warrior": 1.5 }, "Prices": { "Archer": 4 }, "Offset": [1, 0.5, -2], "Turn": [0, 90, 0],
                "Color": "#FF000080", "Layers": [0, 5], "Area": [1, 2, 3, 4], "Curve": [[0, 1], [2, 3, 1, 1]], "Ease": "OutQuad",
                "Gradient": [[0, "#FF0000"], [1, "#0000FF"]], "Time": "1.12:00:00", "Limit": null, "Bonus": 20 }
            }
            """);

        var archer = Assets.Load<UnitAsset>("Archer")!;

        Assert.Equal("Archer", archer.AssetName);
        Assert.True(archer.InstanceId >= 0);
        Assert.Equal("Archer", archer.Title);
        Assert.Equal(12, archer.Cost);
        Assert.Equal(Slot.Archer, archer.Slot);
        Assert.Equal(Ground.Land | Ground.Hills, archer.Allowed);
        Assert.Equal([2, -3], archer.Effects.Select(e => ((AddEffect)e).Value));
        Assert.Equal(1.5f, archer.Strength[Slot.Warrior]);
        // The asset is a key in its own dictionary, so its name has to resolve while it is still
        // being read.
        Assert.Equal(4, archer.Prices[archer]);
        Assert.Equal(new Vector3(1, 0.5f, -2), archer.Offset);
        // The three numbers are angles in degrees: 90 about Y turns the Z axis onto X.
        Assert.Equal(1, Vector3.Transform(Vector3.UnitZ, archer.Turn).X, 4);
        Assert.Equal("#FF000080", archer.Color.ToHex(true));
        // The list names layers by number, and 0 and 5 set bits 0 and 5 of the mask.
        Assert.Equal(0b100001, (int)archer.Layers);
        Assert.Equal(new Rect(1, 2, 3, 4), archer.Area);
        Assert.Equal([new Keyframe(0, 1), new Keyframe(2, 3, 1, 1)], archer.Curve.Keys);
        Assert.Equal(0.5f, archer.Gradient.Evaluate(0.5f).B, 2);
        // A curve can also be given by the name of an ease: OutQuad at one half is 1 - 0.5 * 0.5 =
        // 0.75.
        Assert.Equal(0.75f, archer.Ease.Evaluate(0.5f), 2);
        // One day and twelve hours.
        Assert.Equal(36, archer.Time.TotalHours);
        Assert.Null(archer.Limit);
        Assert.Equal(1.2f, archer.Bonus.Factor);
    }

    [Fact]
    public void What_is_named_for_later_is_loaded_when_it_is_wanted_and_checked_before()
    {
        Write("assets/a.json", """
            { "A": { "$type": "UnitAsset", "Heir": "B" },
              "B": { "$type": "UnitAsset", "Heir": "C" } }
            """);

        var a = Assets.Load<UnitAsset>("A")!;

        // Has to stand before the next line, which loads B by reading Value.
        Assert.DoesNotContain("enabled B", UnitAsset.Hooks);
        Assert.Equal("B", a.Heir.Value!.AssetName);
        // C does not exist. Reading it gives null, while the content check reports the name with
        // its line.
        Assert.Null(a.Heir.Value.Heir.Value);
        Assert.Equal(["assets/a.json:2: there is no UnitAsset 'C'"], ContentCheck.Run().Select(problem => problem.ToString()));
    }

    [Fact]
    public void Assets_that_refer_to_one_another_are_filled_before_their_hooks_run()
    {
        Write("assets/a.json", """{ "A": { "$type": "UnitAsset", "Next": "B", "Cost": 1 }, "Alone": { "$type": "UnitAsset" } }""");
        // The class comes last here and with its namespace: neither its place in the object nor
        // the longer name may matter.
        Write("assets/deep/b.json", """{ "B": { "Next": "A", "Cost": 2, "$type": "Engine.Tests.Assets.UnitAsset" } }""");

        var a = Assets.Load<UnitAsset>("A")!;

        Assert.Same(a, a.Next!.Next);
        Assert.Same(a, Assets.Load<NamedAsset>("A"));
        // A's first hook already knows that B costs 2, so both are filled before any hook runs.
        // Alone is in the same file but was not asked for, and has no entry.
        Assert.Equal(["created A, next costs 2", "enabled A", "created B, next costs 1", "enabled B"], UnitAsset.Hooks);

        Host.Dispose();
        // The first four entries were compared above. Destruction goes in the reverse order of
        // creation.
        Assert.Equal(["destroyed B", "destroyed A"], UnitAsset.Hooks.Skip(4));
    }

    [Fact]
    public void All_of_a_kind_come_in_the_order_of_their_files_and_missing_ones_are_null()
    {
        Write("assets/2.json", """{ "C": { "$type": "UnitAsset" } }""");
        // Within a file the order is that of writing, B before A. Clip is not a NamedAsset: GetAll
        // passes over it, and loading it as a UnitAsset gives null, just as an unknown name does.
        Write("assets/1.json", """{ "B": { "$type": "UnitAsset" }, "A": { "$type": "UnitAsset" }, "Clip": { "$type": "Clip" } }""");
        var all = new List<NamedAsset>();
        Assets.GetAll(all);

        Assert.Equal(["B", "A", "C"], all.Select(a => a.AssetName));
        Assert.Null(Assets.Load<UnitAsset>("Clip"));
        Assert.Null(Assets.Load<UnitAsset>("D"));
    }

    [Fact]
    public void An_asset_asked_for_in_advance_is_there_in_the_next_frame()
    {
        Write("assets/a.json", """{ "A": { "$type": "UnitAsset" } }""");
        var request = Assets.LoadAsync<UnitAsset>("A");
        // Not done even though the file is small: the request is completed by the next step of the
        // host.
        Assert.False(request.Done);
        Host.Step();

        Assert.True(request.Done);
        Assert.Equal("A", request.Asset!.AssetName);
    }

    [Fact]
    public void Colours_have_names_and_a_wrong_one_costs_only_itself()
    {
        // "Odd" is itself no valid colour, so there is one message for this file and another for
        // the member that uses the name.
        Write("colours.json", """{ "Gold": "#FFC93C", "Odd": "yellow" }""");
        Write("assets/units.json", """{ "Rich": { "$type": "UnitAsset", "Color": "Gold" }, "Strange": { "$type": "UnitAsset", "Color": "Odd", "Cost": 3 } }""");
        Host.Expect("colours.json:1: ");
        Host.Expect("UnitAsset.Color");

        Assert.Equal("#FFC93C", Assets.Load<UnitAsset>("Rich")!.Color.ToHex());
        Assert.Equal(3, Assets.Load<UnitAsset>("Strange")!.Cost);
    }

    /// <summary>
    /// Each case puts one faulty member into an otherwise good asset and gives the message expected
    /// for it, without the file and line.
    /// </summary>
    [Theory]
    [InlineData("\"Cots\": 3", "UnitAsset.Cots: there is no such member, did you mean 'Cost'?")]
    [InlineData("\"Title\": \"A\"", "UnitAsset.Title: this member is not for content files")]
    [InlineData("\"Cost\": 1.5", "UnitAsset.Cost: expected a whole number from -2147483648 to 2147483647, found 1.5")]
    [InlineData("\"Cost\": null", "UnitAsset.Cost: expected a value, found nothing")]
    [InlineData("\"Slot\": \"Archers\"", "UnitAsset.Slot: expected one of None, Warrior, Archer, found \"Archers\"")]
    [InlineData("\"Slot\": \"Warrior, Archer\"", "UnitAsset.Slot: expected one of None, Warrior, Archer, found \"Warrior, Archer\"")]
    [InlineData("\"Next\": \"Other\"", "UnitAsset.Next: there is no UnitAsset 'Other'")]
    [InlineData("\"Next\": \"Walk\"", "UnitAsset.Next: expected the name of a UnitAsset, but 'Walk' is a Clip")]
    [InlineData("\"Effects\": [ { \"$type\": \"AddEffekt\" } ]", "there is no class 'AddEffekt', did you mean 'AddEffect'?")]
    [InlineData("\"Effects\": [ { \"Value\": 1 } ]", "expected \"$type\" with a class that is an IEffect")]
    [InlineData("\"Effects\": [ { \"$type\": \"Bonus\" } ]", "expected an IEffect, but 'Bonus' is none")]
    [InlineData("\"Offset\": [1, 2]", "UnitAsset.Offset: expected 3 numbers, found a list")]
    [InlineData("\"Color\": \"red\"", "UnitAsset.Color: expected a colour like \"#FFC93C\" or, with alpha, \"#FFC93C80\", or the name of one in colours.json, found \"red\"")]
    [InlineData("\"Strength\": { \"Warrior\": 1, \"Warrior\": 2 }", "'Warrior' stands twice in one object")]
    [InlineData("\"_title\": 4", "UnitAsset._title: expected a text, found 4")]
    public void A_mistake_names_its_line_and_costs_only_its_member(string member, string expected)
    {
        Write("assets/units.json", $$"""
            {
              "Walk": { "$type": "Clip" },
              "Archer": { "$type": "UnitAsset", "Limit": 5,
                {{member}},
                "NotAuthored": 3 }
            }
            """);
        Host.Expect("units.json");

        var archer = Assets.Load<UnitAsset>("Archer")!;

        // Limit stands before the mistake and is kept. Cost is 7 in each case, also in those that
        // try to set it, because a refused value leaves the default.
        Assert.Equal(5, archer.Limit);
        Assert.Equal(7, archer.Cost);
        Assert.Equal("assets/units.json:4: " + expected, Host.Log[0].Message);
        // The second error is that of NotAuthored on the line after, which shows that reading went
        // on past the mistake.
        Assert.Equal(2, Host.Log.Count(e => e.Kind == LogKind.Error));
    }

    [Fact]
    public void A_file_that_breaks_off_keeps_the_assets_before_the_fault()
    {
        Write("assets/a.json", "{ \"A\": { \"$type\": \"UnitAsset\" },\n\n \"B\": { \"$type\" \"UnitAsset\" } }");
        Host.Expect("assets/a.json:3: ");

        Assert.NotNull(Assets.Load<UnitAsset>("A"));
        Assert.Null(Assets.Load<UnitAsset>("B"));
    }
}
