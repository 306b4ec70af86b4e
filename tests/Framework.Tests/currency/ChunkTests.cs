/*
 * Follows currency changes from the purse to the counters on screen. The silent calls change the
 * purse, and Animate on their result brings the change to the visible counters: gains with a
 * starting position fly there as chunks, losses count immediately. Shown reads the displayed
 * value, which lags behind while chunks fly, and Flying collects the chunks in the scene. Both
 * counters draw on the same named pools, so hiding or destroying one must not disturb the other.
 */
using Xunit;

namespace Larkmere.Tests.Currency;

/// <summary>Two counters of a match that share their chunks.</summary>
public class ChunkTests : CurrencyFixture
{
    private readonly WalletChunksManager _counter, _other;

    public ChunkTests()
    {
        _counter = AddCounter(Gold);
        _other = AddCounter(Wood);
    }

    /// <summary>
    /// For 25 in about ten chunks, Steady takes a size of 3 and puts the remainder in the last: 7 ×
    /// 3 + 4. Even makes exactly ten, 2 each, and spreads the remaining 5 over the first five.
    /// Gains below ten become single coins.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 1 }, new[] { 1 })]
    [InlineData(7, new[] { 1, 1, 1, 1, 1, 1, 1 }, new[] { 1, 1, 1, 1, 1, 1, 1 })]
    [InlineData(20, new[] { 2, 2, 2, 2, 2, 2, 2, 2, 2, 2 }, new[] { 2, 2, 2, 2, 2, 2, 2, 2, 2, 2 })]
    [InlineData(25, new[] { 3, 3, 3, 3, 3, 3, 3, 4 }, new[] { 3, 3, 3, 3, 3, 2, 2, 2, 2, 2 })]
    public void A_gain_is_split_into_about_ten_chunks(int gain, int[] steady, int[] even)
    {
        Assert.Equal(steady, ChunkSizes.Steady(gain, 10));
        Assert.Equal(even, ChunkSizes.Even(gain, 10));
    }

    [Fact]
    public void A_gain_counts_as_it_arrives_and_a_loss_at_once()
    {
        Purse.AddCurrencySilent(Coins(25), DirtyFlag.Manual).Animate(Vector3.Zero, 0);
        Host.StepSeconds(0.7f);
        Assert.Equal(0, Shown(Gold));
        Host.StepSeconds(0.3f);
        // After one second some chunks have landed but not all, so the exact number is left open.
        Assert.InRange(Shown(Gold), 3, 12);
        Host.StepSeconds(1);
        Assert.Equal(25, Shown(Gold));

        Purse.SpendCurrencySilent(Coins(7), DirtyFlag.Manual).Animate(null, 0);
        Assert.Equal(18, Shown(Gold));
        // The loss is a single chunk that only illustrates it; the counter already stands at 18.
        Assert.Equal("-7", Assert.Single(Flying()).valueText!.Value);
        Host.StepSeconds(1.2f);
        Assert.Empty(Flying());
    }

    [Fact]
    public void A_hidden_counter_takes_what_is_in_the_air_but_nothing_new()
    {
        Purse.AddCurrencySilent(Coins(25), DirtyFlag.Manual).Animate(Vector3.Zero, 0);
        Host.StepSeconds(0.3f);
        _counter.OnHideView();

        var later = Purse.AddCurrencySilent(Coins(5), DirtyFlag.Manual);
        later.Animate(Vector3.Zero, 0);
        Host.StepSeconds(2);

        // The 25 in the air still arrived, while the 5 animated after hiding were not taken.
        Assert.Equal(25, Shown(Gold));
        _counter.OnShowView();
        // Showing twice must not make the counter listen twice, or the 5 would count double and
        // give 35 instead of 30.
        _counter.OnShowView();
        later.Animate(null, 0);
        Assert.Equal(30, Shown(Gold));
    }

    /// <summary>As when a match ends while the display stays.</summary>
    [Fact]
    public void Coins_fly_on_when_the_pools_are_gone()
    {
        Purse.AddCurrencySilent(Coins(3), DirtyFlag.Manual).Animate(Vector3.Zero, 0);
        Host.StepSeconds(0.3f);
        // Removes the service first and then destroys its pools while three chunks are on their
        // way. They must still land and disappear.
        var pools = AGame.UnregisterService<Tavu.Utils.Pools.SceneObjectPools>()!;
        pools.DestroyAllPools();
        Host.StepSeconds(2);
        Assert.Equal((3, 0), (Shown(Gold), Flying().Count));

        // A new gain has to work without the service as well.
        Purse.AddCurrencySilent(Coins(2), DirtyFlag.Manual).Animate(Vector3.Zero, 0);
        Host.StepSeconds(0.6f);
        Assert.Equal(2, Flying().Count);
        Host.StepSeconds(2);
        Assert.Equal((5, 0), (Shown(Gold), Flying().Count));
    }

    [Fact]
    public void The_end_of_one_counter_leaves_the_other_its_chunks()
    {
        EngineObject.Destroy(_counter.SceneObject);
        Host.Step(2);

        Purse.AddCurrencySilent(Logs(3), DirtyFlag.Manual).Animate(Vector3.Zero, 0);
        Host.StepSeconds(0.5f);
        Assert.Equal(3, Flying().Count);
        Host.StepSeconds(1);
        Assert.Equal(3, Shown(Wood));

        EngineObject.Destroy(_other.SceneObject);
        Host.Step(2);
        // The shared pool goes only with its last user; after the first counter's end it still
        // served the wood.
        Assert.Null(AGame.Service<Tavu.Utils.Pools.SceneObjectPools>().GetPool("gains"));
    }

    [Fact]
    public void A_template_that_cannot_fly_costs_nobody_money()
    {
        Host.Expect("is no chunk of a currency");
        // Uses a pool name of its own, so that it cannot receive usable chunks from "gains".
        // Hiding the regular counter then leaves this one alone to bring in the gold.
        var broken = AddCounter(Gold, "broken", "ui/Badge");
        _counter.OnHideView();

        Purse.AddCurrencySilent(Coins(5), DirtyFlag.Manual).Animate(Vector3.Zero, 0);
        Host.StepSeconds(1);

        Assert.Equal(5, Shown(Gold));
        Assert.True(broken.IsVisible);
    }

    [Fact]
    public void Changes_can_be_animated_in_another_way()
    {
        var relay = new SceneObject("Relay").Add<WalletChunksWrapper>();
        var told = new List<(int, Vector3?)>();
        relay.OnCurrencyChanged += (difference, from, _) => told.Add((difference, from));
        relay.SetWalletAndCurrency(Purse, Wood);
        // With the regular wood counter hidden, only the relay can pass the change on.
        _other.OnHideView();

        relay.OnShowView();
        Purse.AddCurrencySilent(Logs(3), DirtyFlag.Manual).Animate(Vector3.One, 0);
        // The relay merely reports a change; its listener must confirm the arrival, and this call
        // raises the displayed value to 3. The 4 logs that follow come after hiding and are
        // neither told nor shown.
        relay.UpdateCurrency(3);
        relay.OnHideView();
        Purse.AddCurrencySilent(Logs(4), DirtyFlag.Manual).Animate(null, 0);

        Assert.Equal([(3, Vector3.One)], told);
        Assert.Equal(3, Shown(Wood));
    }

    [Fact]
    public void Fractions_never_reach_the_counter()
    {
        _counter.SetWalletAndCurrency(Purse, Ale);
        Purse.AddCurrencySilent(Ale, 2.75, DirtyFlag.Manual).Animate(null, 0);
        Purse.AddCurrencySilent(Ale, 0.75, DirtyFlag.Manual).Animate(null, 0);

        // Each change loses its fraction separately: 2.75 counts as 2 and 0.75 as 0, so 2 is shown
        // although the sum is 3.5.
        Assert.Equal(2, Purse.GetCurrencyPocket<double>(Ale)!.DisplayValue);
        Assert.Empty(Flying());
    }

    private WalletChunksManager AddCounter(CurrencyDefinitionInt currency, string pool = "gains", string template = "ui/CurrencyChunk")
    {
        var place = new SceneObject("Counter", rect: true);
        // Stays inactive until the target, pools and templates are set, so that the component is
        // not activated half configured.
        place.SetActive(false);
        var counter = place.Add<WalletChunksManager>();
        counter.TweenTarget = place.Transform;
        (counter.AdditionPoolUniqueID, counter.AdditionChunkPrefab) = (pool, Assets.Load<SceneObject>(template));
        (counter.SubtractionPoolUniqueID, counter.SubtractionChunkPrefab) = ("losses", Assets.Load<SceneObject>("ui/CurrencyLoss"));
        place.SetActive(true);
        counter.SetWalletAndCurrency(Purse, currency);
        counter.OnShowView();
        return counter;
    }

    private int Shown(CurrencyDefinitionInt currency) => Purse.GetCurrencyPocket<int>(currency)!.DisplayValue;

    private static List<CurrencyChunk> Flying()
    {
        var chunks = new List<CurrencyChunk>();
        // Fills the list it is given, so each call starts with a new one.
        SceneManager.FindAll(chunks);
        return chunks;
    }
}
