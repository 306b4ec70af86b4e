/*
 * Drives the currency bar with a working currency manager and stepped time, and compares what the
 * bar shows with what the wallet holds. The constructor sets up the manager before it copies the
 * bar under a canvas and shows it. Tests then ask for counters with SetWindowCurrencies or change
 * the wallet, step the host and read the result through Counters, Chunks, Shown and Find. Shown
 * reads the pocket's displayed value, which can trail the real balance while a change is in
 * flight.
 */
using Engine.Ui;
using Tavu.Timer;
using Xunit;
using State = Tavu.Currency.DynamicCurrencyOverlayItem.State;

namespace Larkmere.Tests.Currency;

/// <summary>The bar of the game above an empty screen, filled from the player's wallet.</summary>
public class CurrencyBarTests : GameFixture
{
    private readonly DynamicCurrencyOverlay _bar;
    private readonly ICurrencyManager _money;
    private readonly CurrencyDefinitionInt _gold, _gems;

    public CurrencyBarTests()
    {
        (_gold, _gems) = (Currency("CurrencyGold"), Currency("CurrencyGems"));
        new SceneObject("Bank").Add<CurrencyManagerRegen>();
        _money = AGame.Service<ICurrencyManager>();
        var canvas = new SceneObject("Screen", rect: true);
        canvas.Add<Canvas>();
        _bar = EngineObject.Copy(Assets.Load<DynamicCurrencyOverlay>("ui/CurrencyBar")!, canvas.Transform);
        _bar.OnShowView();
    }

    [Fact]
    public void Counters_come_and_go_with_the_screens_that_need_them()
    {
        _bar.SetWindowCurrencies([_gems, _gold, Currency("CurrencyCoins")]);
        Host.StepSeconds(1);
        // The counters keep an order of their own, gold before gems although gems were asked for
        // first. CurrencyCoins was asked for too and gets no counter.
        Assert.Equal([("CurrencyGold", "500"), ("CurrencyGems", "60")], Counters());

        _bar.SetWindowCurrencies([_gems]);
        Assert.Equal(State.HideTimeOut, Find(_gold)!.CurrentState);
        Host.StepSeconds(1);
        Assert.Equal([("CurrencyGems", "60")], Counters());

        var ticket = Currency("CurrencyTicket");
        _bar.SetWindowCurrencies([ticket]);
        Host.StepSeconds(1);
        Assert.Equal([("CurrencyTicket", "3")], Counters());
    }

    [Fact]
    public void A_counter_that_is_needed_again_stays()
    {
        _bar.SetWindowCurrencies([_gold]);
        Host.StepSeconds(1);
        var item = Find(_gold)!;
        var states = new List<State>();
        item.OnStateUpdatedEvent += changed => states.Add(changed.CurrentState);

        _bar.SetWindowCurrencies(null);
        _bar.SetWindowCurrencies([_gold]);
        Host.StepSeconds(1);
        // Asked for again during the time-out, the counter goes straight back to Visible and skips
        // Hiding. Below, 0.2 seconds are enough to outlast the time-out, so there the request
        // catches the counter in Hiding and has to bring it back.
        Assert.Equal([State.HideTimeOut, State.Visible], states);

        _bar.SetWindowCurrencies(null);
        Host.StepSeconds(0.2f);
        Assert.Equal(State.Hiding, item.CurrentState);
        _bar.SetWindowCurrencies([_gold]);
        Host.StepSeconds(1);
        Assert.Equal(State.Visible, item.CurrentState);
    }

    [Fact]
    public void Coins_fly_in_and_the_number_counts_up()
    {
        var flags = new List<bool>();
        _bar.OnChunksAnimationStateEvent += () => flags.Add(_bar.IsAnimatingAddedChunks);

        _money.AddCurrencySilent(_gold, 25, DirtyFlag.Manual).Animate(Vector3.Zero, 0);
        Assert.Equal(500, Shown(_gold));
        Host.StepSeconds(1.2f);
        // Adding silently leaves the displayed 500 alone until the coins arrive. After 1.2 seconds
        // the number must be on its way between 500 and 525, and after 2.2 seconds at its end.
        Assert.InRange(Shown(_gold), 503, 522);
        Host.StepSeconds(1);

        Assert.Equal(525, Shown(_gold));
        Assert.Equal([("CurrencyGold", "525")], Counters());
        Assert.Equal([true, false], flags);
        Host.StepSeconds(3);
        Assert.Empty(Counters());
    }

    [Fact]
    public void A_loss_falls_from_its_counter_once()
    {
        _money.SpendCurrency(_gold, 30, DirtyFlag.Manual);
        Host.Step(2);
        Assert.Equal("-30", Assert.Single(Chunks()).valueText!.Value);
        Host.StepSeconds(2);
        Assert.Empty(Chunks());

        // A silent loss that is animated later moves the number then.
        var loss = _money.SpendCurrencySilent(_gold, 30, DirtyFlag.Manual);
        // The balance is already 440 here, since 500 lost 30 twice, but the display keeps 470
        // until Animate, which moves it within the call.
        Assert.Equal(470, Shown(_gold));
        loss.Animate(null, 0);
        Assert.Equal(440, Shown(_gold));
        Assert.Single(Chunks());
    }

    [Fact]
    public void A_counter_that_lingers_makes_way_for_a_match()
    {
        _money.SpendCurrency(_gold, 30, DirtyFlag.Manual);
        Host.StepSeconds(0.7f);
        _bar.SetWindowCurrencies([_gems]);
        // Gold is on view just because of the loss. ClearLingering sends it off, and the second
        // check 2 seconds later makes sure that it does not come back.
        _bar.ClearLingering();
        Host.StepSeconds(0.6f);
        Assert.Equal([_gems], _bar.ActiveItems.Select(item => item.CurrencyDefinition));
        Host.StepSeconds(2);
        Assert.Equal([_gems], _bar.ActiveItems.Select(item => item.CurrencyDefinition));
    }

    [Fact]
    public void What_is_in_the_air_is_not_lost_with_the_screen()
    {
        _money.AddCurrencySilent(_gold, 25, DirtyFlag.Manual).Animate(Vector3.Zero, 0);
        Host.StepSeconds(0.3f);

        EngineObject.Destroy(_bar.SceneObject);
        Host.Step(2);

        // The bar is destroyed 0.3 seconds into the flight, before the coins have landed, so the
        // outstanding 25 must still reach the displayed value.
        Assert.Equal(525, Shown(_gold));
    }

    [Fact]
    public void A_gain_that_no_chunk_can_carry_counts_at_once()
    {
        _bar.MultiCurrencyChunksManager.SceneObject.SetActive(false);

        _money.AddCurrencySilent(_gold, 25, DirtyFlag.Manual).Animate(Vector3.Zero, 0);

        // No time is stepped here: without an active chunk manager the gain has to be booked
        // within Animate, and the bar must not report an animation.
        Assert.Equal(525, Shown(_gold));
        Assert.False(_bar.IsAnimatingAddedChunks);
    }

    [Fact]
    public void The_energy_counts_down_to_its_next_unit()
    {
        var energy = Currency("CurrencyEnergy");
        _bar.SetWindowCurrencies([energy]);
        Host.StepSeconds(1);
        Assert.Equal([("CurrencyEnergy", "25/25")], Counters());
        _bar.SetWindowCurrencies(null);
        Host.StepSeconds(1);

        _money.SpendCurrency(energy, 5, DirtyFlag.Manual);
        _bar.SetWindowCurrencies([energy]);
        Host.StepSeconds(1);

        Assert.Equal([("CurrencyEnergy", "20/25")], Counters());
        // The countdown starts at 15 minutes, and the second that was stepped, with some slack,
        // leaves 14:57 to 14:59.
        Assert.Matches("14:5[789]", Find(energy)!.Transform.FindChild("Body/Countdown")!.Require<Text>().Value);
    }

    [Fact]
    public void A_badge_tells_that_something_is_free()
    {
        new SceneObject("Timers").Add<LocalTimerManager>();
        var key = Currency("KeyRare");
        _bar.SetWindowCurrencies([_gold, key]);
        Assert.False(HasBadge(_gold));
        Assert.True(HasBadge(key));

        AGame.Service<ITimerManager>().CreateTimer("FreeRareChest", 60);
        Host.Step();
        // The running timer FreeRareChest takes the badge from the key. Before it is created and
        // once its 60 seconds are over, the badge shows.
        Assert.False(HasBadge(key));
        Host.StepSeconds(61);
        Assert.True(HasBadge(key));

        bool HasBadge(ABaseCurrencyDefinition currency) => Find(currency)!.Transform.FindChild("Body/Free")!.SceneObject.ActiveSelf;
    }

    [Fact]
    public void Who_cannot_pay_sees_the_number_in_red()
    {
        _bar.SetWindowCurrencies([_gold]);
        Host.StepSeconds(1);
        var number = Number(Find(_gold)!);

        _bar.IndicateNotEnoughCurrency(_gold);
        Host.StepSeconds(0.4f);
        Assert.InRange(number.Color.G, 0.4f, 0.5f);
        Host.StepSeconds(5);
        Assert.Equal(Color.White, number.Color);
    }

    private static CurrencyDefinitionInt Currency(string name) => Assets.Load<CurrencyDefinitionInt>(name)!;
    private static Text Number(DynamicCurrencyOverlayItem item) => item.Transform.FindChild("Body/Counter/Number")!.Require<Text>();

    private DynamicCurrencyOverlayItem? Find(ABaseCurrencyDefinition currency) => _bar.ActiveItems.Find(item => item.CurrencyDefinition == currency);
    private int Shown(CurrencyDefinitionInt currency) => _money.GetCurrencyPocket<int>(currency)!.DisplayValue;

    /// <summary>The visible counters from left to right.</summary>
    private List<(string, string)> Counters()
    {
        var items = new List<DynamicCurrencyOverlayItem>();
        _bar.GetAllBelow(items, false);
        // HideTimeOut counts as visible because the counter is still in place then; one in Hiding
        // is left out.
        return [.. items.Where(item => item.CurrentState is State.Visible or State.HideTimeOut).Select(item => (item.CurrencyDefinition!.AssetName, Number(item).Value))];
    }

    private List<CurrencyChunk> Chunks()
    {
        var chunks = new List<CurrencyChunk>();
        _bar.GetAllBelow(chunks, false);
        return chunks;
    }
}
