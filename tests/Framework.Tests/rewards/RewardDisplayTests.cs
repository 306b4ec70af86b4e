/*
 * Sets up a canvas, a row and a pool, shows rewards under the row and compares the tiles that
 * stand there with the rewards they were made from. Show puts up reward instances, Preview puts up
 * reward definitions with their chances. Texts then reads the tiles through Below and Find, in the
 * order of the scene tree. Releasing the row moves displays under the pool, so tests can count
 * what is kept and see what the next Show takes out again.
 */
using Engine.Ui;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Rewards;

/// <summary>The displays of the game in an empty screen.</summary>
public class RewardDisplayTests : GameFixture
{
    private readonly Transform _screen;
    private readonly RewardDisplaysPool _pool;

    public RewardDisplayTests()
    {
        var canvas = new SceneObject("Screen", rect: true);
        canvas.Add<Canvas>();
        _screen = new SceneObject("Row", canvas.Transform, rect: true).Transform;
        _pool = new SceneObject("Pool").Add<RewardDisplaysPool>();
    }

    [Fact]
    public void Joined_rewards_are_laid_out_in_order_and_put_away_again()
    {
        var label = new SceneObject("Label", _screen, rect: true);
        // Nesting leaves no trace in the order: the inner 2 and 3 stand between 1 and 4.
        Show(new MultiRewardInstance([Gold(1), new MultiRewardInstance([Gold(2), Gold(3)]), Gold(4)]));
        Assert.Equal(["1", "2", "3", "4"], Texts("Number"));

        MultiRewardInstanceDisplay.ReleaseToPool(_screen);
        Assert.Equal(["Label"], _screen.Children.Select(child => child.SceneObject.Name));
        Assert.Equal(4, _pool.Transform.ChildCount);

        Show(Gold(5));
        Assert.Equal(["5"], Texts("Number"));
        // One of the four waiting displays was taken for the 5, which leaves three.
        Assert.Equal(3, _pool.Transform.ChildCount);
        Assert.True(label.Exists());
    }

    [Fact]
    public void Displays_are_used_again_at_their_own_size_and_only_so_many_are_kept()
    {
        Show(new MultiRewardInstance([.. Enumerable.Range(0, 10).Select(Gold)]));
        _screen.Child(0).LocalScale = Vector3.Zero;
        // Eight of the ten displays are kept. Put away from the back, 9 down to 2, this one goes
        // in last, and the checks below expect it to come out first.
        var last = _screen.Child(2);
        MultiRewardInstanceDisplay.ReleaseToPool(_screen);
        Assert.Equal(8, _pool.Transform.ChildCount);

        // The scale is spoiled while the display waits, so the full size seen after Show must have
        // been set on reuse.
        last.LocalScale = Vector3.Zero;
        Show(Gold(1));
        Assert.Same(last, _screen.Child(0));
        Assert.Equal(Vector3.One, last.LocalScale);
        Assert.True(last.SceneObject.Active);
    }

    [Fact]
    public void A_display_that_was_destroyed_while_it_waited_is_not_used()
    {
        Show(Gold(1));
        MultiRewardInstanceDisplay.ReleaseToPool(_screen);
        // This was the one display waiting, so the next Show has to make a new tile.
        EngineObject.DestroyNow(_pool.Transform.Child(0).SceneObject);
        Show(Gold(2));
        Assert.Equal(["2"], Texts("Number"));
    }

    [Fact]
    public void A_reward_without_a_display_does_not_hide_the_others()
    {
        Host.Expect("RewardInstanceDisplay not found in AvailableDisplays for 'EmptyRewardInstance'");
        Show(new MultiRewardInstance([new EmptyRewardInstance(), Gold(2)]));
        Assert.Equal(["2"], Texts("Number"));
    }

    [Fact]
    public void Chances_are_shares_of_the_whole()
    {
        // The weights beside each other are 3, 0 and 1, a whole of 4: 3/4 gives 75%, and the
        // nested quarter is halved by its two equal weights into 12.5% each. Weight 0 gets no
        // tile, and the reward without random shows an empty chance.
        var choice = new MultiRewardDefinition([Maybe(7, 0, RandomMode.WithoutRandom), Maybe(1, 3), Maybe(2, 0),
            new MultiRewardDefinition([Maybe(3, 1), Maybe(4, 1)]) { RandomMode = RandomMode.WeightedChance, Probability = 1 }]);
        Preview(choice);
        Assert.Equal(["", "75%", "12.5%", "12.5%"], Texts("Chance/Number"));
        Assert.Equal(2, Below(_screen).Count(part => part.Name == "Or"));

        MultiRewardDefinitionDisplay.ReleaseToPool(_screen);
        Preview(new MultiRewardDefinition([Maybe(5, 50, RandomMode.PercentChance)]));
        Assert.Equal(["50%"], Texts("Chance/Number"));
        Assert.DoesNotContain(Below(_screen), part => part.Name == "Or" || part is { Name: "OneOf", Active: true });
    }

    [Fact]
    public void A_weight_without_others_beside_it_is_no_chance()
    {
        Preview(Maybe(1, 3));
        Assert.Equal([""], Texts("Chance/Number"));
    }

    [Fact]
    public void Amounts_are_shown_as_a_number_or_a_range()
    {
        var gold = Assets.Load<CurrencyDefinitionInt>("CurrencyGold");
        // Both ends are multiplied by the factor: 100 and 200 times 10 give 1,000 and 2,000.
        Preview(new MultiRewardDefinition([new RandomCurrencyIntRewardDefinition(gold, 100, 200) { Factor = 10 }, new RandomCurrencyIntRewardDefinition(gold, 10)]));
        Assert.Equal(["1,000 – 2,000", "10"], Texts("Number"));
    }

    [Fact]
    public void Places_are_filled_in_order_and_the_rest_is_hidden()
    {
        var row = new SceneObject("Places").Add<CurrencyRIDisplayController>();
        row.RewardDisplays = [Place(), Place()];

        row.SetRewardInstance(Gold(1));
        Assert.Equal([true, false], row.RewardDisplays.Select(place => place.VisibilityToggle!.State));

        // Three rewards meet two places; the third is left out without an error.
        row.SetRewardInstance(new MultiRewardInstance([Gold(1), Gold(2), Gold(3)]));
        Assert.Equal(["1", "2"], row.RewardDisplays.Select(place => place.CurrencyDisplay!.CurrentAmount.GetFormattedValue(false)));
        Assert.All(row.RewardDisplays, place => Assert.True(place.VisibilityToggle!.State));

        CurrencyRIDisplayController.CurrencyRewardInstanceDisplays Place()
        {
            var place = new SceneObject("Place", row.Transform);
            return new() { CurrencyDisplay = place.Add<CurrencyDisplay>(), VisibilityToggle = place.Add<Tavu.StateControls.Toggle.ToggleSceneObject>() };
        }
    }

    [Fact]
    public void Presets_change_the_list_for_what_stands_inside()
    {
        var (a, b, c) = (Preset(), Preset(), Preset());
        a.DisplayListModification = DisplayListModificationType.AddAndRemove;
        // Removal has to come before adding, since b is in both lists. Removing a and b leaves c;
        // then b is added, while c is already there and is not doubled.
        a.RemoveDisplayPresets = [a, b];
        a.AddDisplayPresets = [b, c];
        Assert.Equal([c, b], a.GetDisplayPresetsForNestedDisplays([a, b, c]));

        static RewardInstanceDisplayPreset Preset() => DataAsset.Make<RewardInstanceDisplayPreset>("Preset");
    }

    private static CurrencyIntRewardInstance Gold(int value) => new(Assets.Load<CurrencyDefinitionInt>("CurrencyGold"), value);

    /// <summary>
    /// The mode decides how the probability is read: as a weight against its neighbours by default,
    /// or as a percentage with PercentChance.
    /// </summary>
    private static CurrencyIntRewardDefinition Maybe(int value, float probability, RandomMode mode = RandomMode.WeightedChance) =>
        new(Assets.Load<CurrencyDefinitionInt>("CurrencyGold"), value, mode, probability);

    private void Show(IRewardInstance reward) =>
        MultiRewardInstanceDisplay.DisplayRewardInstance(reward, _screen, Assets.Load<AvailableRewardInstanceDisplays>("ShownRewards")!.Displays);

    private void Preview(IRewardDefinition reward) =>
        MultiRewardDefinitionDisplay.DisplayRewardDefinition(reward, _screen, Assets.Load<AvailableRewardDefinitionDisplays>("ShownChances")!.Displays, 0);

    /// <summary>What one text of each tile says, in order.</summary>
    private List<string> Texts(string path) => [.. Below(_screen).Where(part => part.Name.StartsWith("Currency")).Select(tile => Find(tile.Transform, path).Value)];

    /// <summary>
    /// Goes down one child per name, so "Chance/Number" is the Number directly under the Chance of
    /// the tile.
    /// </summary>
    private static Text Find(Transform tile, string path) => path.Split('/').Aggregate(tile, (part, name) => part.FindChild(name)!).SceneObject.Require<Text>();

    /// <summary>
    /// Yields each object before its own children, which gives the order on screen. The parent
    /// itself is left out; inactive objects are not, so callers check Active where it matters.
    /// </summary>
    private static IEnumerable<SceneObject> Below(Transform parent) => parent.Children.SelectMany(child => Below(child).Prepend(child.SceneObject));
}
