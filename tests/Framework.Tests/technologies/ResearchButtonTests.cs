using Engine.Ui;
using Larkmere.Tests.Flow;
using Tavu.StateControls.Toggle;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

/// <summary>Player 1 sits before the screen, has 20 coins and could buy researches for 15 and 20.</summary>
public sealed class ResearchButtonTests : MatchFixture
{
    private readonly ResearchButtonController _button;
    private readonly AvailableResearchManager _manager;
    private readonly List<int> _told = [];

    public ResearchButtonTests()
    {
        _manager = Controller.SceneObject.Add<AvailableResearchManager>();
        Events.Register<AvailableResearchChangedEvent>(change => _told.Add(change.AvailableResearchCount));

        var root = new SceneObject("Research", rect: true);
        root.SetActive(false);
        _button = root.Add<ResearchButtonController>();
        _button.NotificationGO = new SceneObject("Badge", root.Transform);
        _button.NotificationText = new SceneObject("Number", root.Transform).Add<Text>();
        _button.ResearchAvailableToggleList = new SceneObject("Toggles", root.Transform).Add<ToggleList>();
        _button.HintBubbleGO = new SceneObject("Bubble", root.Transform);
        _button.HintBubbleCanvasGroup = _button.HintBubbleGO.Add<CanvasGroup>();
        _button.HintBubbleButton = _button.HintBubbleGO.Add<Button>();
        root.SetActive(true);
        _button.Initialize(Controller);
    }

    private bool IsHinting => _button.HintBubbleGO.ActiveSelf;

    [Fact]
    public void The_button_counts_what_the_player_could_buy_in_its_own_turns()
    {
        Start();
        Assert.Equal([2], _told);
        Assert.Equal((true, "2", true), (_button.NotificationGO!.ActiveSelf, _button.NotificationText!.Value, _button.ResearchAvailableToggleList.State));

        Pay(1);
        Pay(1);
        Assert.Equal([2, 1], _told);
        Pay(10);
        Assert.Equal((0, false, false), (_told[^1], _button.NotificationGO.ActiveSelf, _button.ResearchAvailableToggleList.State));

        EndTurn();
        Host.Step(3);
        Pay(-20);
        Assert.Equal((3, 0), (_told.Count, _manager.AvailableResearchCount));
        EndTurn();
        Host.Step(3);
        Assert.Equal(3, _told[^1]);
    }

    [Fact]
    public void From_the_second_turn_on_a_bubble_hints_at_them_for_a_moment()
    {
        Start();
        Assert.False(IsHinting);

        World.TurnNumber = 2;
        Pay(1);
        Assert.True(IsHinting);
        Host.StepSeconds(2.9f);
        Assert.True(IsHinting);
        Host.StepSeconds(0.2f);
        Assert.False(IsHinting);

        Pay(-1);
        Assert.True(IsHinting);
        Controller.GameState = new WaitingForInputState(Controller);
        Assert.True(IsHinting);
        Controller.SelectCell(CellAt(World, 0, 0));
        Assert.False(IsHinting);

        Pay(1);
        _button.HintBubbleButton!.Clicked.Invoke();
        Assert.False(IsHinting);
    }

    [Fact]
    public void Whoever_has_opened_the_tree_needs_no_hint()
    {
        Start();
        World.TurnNumber = 2;
        Events.Trigger(new ShowResearchTreeUIEvent(World.Players[1], null));
        Pay(1);
        Assert.False(IsHinting);
    }

    [Fact]
    public void Nothing_hints_at_a_button_that_is_hidden()
    {
        _button.SceneObject.SetActive(false);
        Start();
        World.TurnNumber = 2;
        Pay(1);
        Assert.False(IsHinting);
    }

    private void Start()
    {
        Data.CurrentPlayerNumber = 1;
        Game.InitializeGame(Data);
        foreach (var player in World.Players)
            player.ResearchTree.ResearchItems = [NewResearch(15), NewResearch(20), NewResearch(21)];
        Host.Step();
        Game.StartGame();
    }

    private void Pay(int coins)
    {
        var currency = Match.Settings.Settings.MainCurrency;
        World.Players[1].Wallet.SpendCurrency(currency, coins, DirtyFlag.Manual);
    }

    private Research NewResearch(int price) => new()
    {
        BaseCost = new CurrencyAmountInt(Match.Settings.Settings.MainCurrency, price),
        Data = new ResearchPersistentData(null),
        IsAvailable = true,
    };
}
