/*
 * Checks the button that ends the turn and the one that leads to the next actor, by sending events
 * and reading what the buttons show. The constructor starts a match, builds both components with
 * stand-alone parts and then calls Initialize with the controller, which ties them to this match.
 * Make keeps a component asleep until its fields are filled, and Part uses it for the smaller
 * pieces, so parts made inside a fill are complete before their owner wakes. Bubbles that vanish
 * after a while are followed with Host.StepSeconds.
 */
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.I2Utils.UniversalTranslation.CurrencySystem;
using Tavu.StateControls.Toggle;
using Tavu.View.Notifications;
using Xunit;

namespace Larkmere.Tests.Flow;

public sealed class TurnButtonTests : MatchFixture
{
    private readonly EndTurnButtonActorController _endTurn;
    private readonly NextActorButtonController _nextActor;

    public TurnButtonTests()
    {
        StartMatch();
        _endTurn = Make<EndTurnButtonActorController>(button =>
        {
            button.EndTurnHighlightToggle = Toggle();
            button.GameOverStateToggle = Toggle();
            button.EndTurnButton = Part<Button>();
            button.HideHintButton = Part<Button>();
            button.HintNextTurnBubble = Part<CanvasGroup>().SceneObject;
            button.HintEngGameBubble = Part<CanvasGroup>().SceneObject;
            // Both bubbles begin hidden, so one that is found active later was shown by the
            // controller.
            button.HintNextTurnBubble.SetActive(false);
            button.HintEngGameBubble.SetActive(false);
            button.IncomeFormatTranslation = Part<I2FormatTranslations>(text =>
            {
                text.Text = Part<Text>();
                text.Format = "{[1]}";
            });
            button.IncomeDisplayPreset = DataAsset.Make<UTCurrencyAmountParamSOPreset>("Look");
        });
        // Comes after Make, when the parts are in place and the component is awake.
        _endTurn.Initialize(Controller);
        _nextActor = Make<NextActorButtonController>(button =>
        {
            button.NotificationText = Part<Text>();
            button.NotificationGO = new SceneObject();
            button.Button = Part<Button>();
            button.CycleIndicatorGO = new SceneObject();
            button.Icon = Part<Image>();
            button.UnitText = new SceneObject();
            button.CityText = new SceneObject();
            button.IconDone = new SceneObject();
        });
        _nextActor.Initialize(Controller);
    }

    [Fact]
    public void With_nothing_left_to_do_the_button_invites_to_end_the_turn_for_a_while()
    {
        Events.Trigger(new ToggleActionAvailableEvent(false));
        // One second is enough for the bubble to be fully faded in, which the alpha of 1 confirms.
        Host.StepSeconds(1);
        Assert.True(_endTurn.EndTurnHighlightToggle.State && _endTurn.HintNextTurnBubble.ActiveSelf);
        Assert.Equal(1, _endTurn.HintNextTurnBubble.Require<CanvasGroup>().Alpha);

        Events.Trigger(new EndTurnHintEvent());
        // The bubble is still up 3.5 s after the first event and gone at 4.5 s. Just the bubble
        // goes with time; the highlight stays on as long as nothing changes.
        Host.StepSeconds(2.5f);
        Assert.True(_endTurn.HintNextTurnBubble.ActiveSelf);
        Host.StepSeconds(1);
        Assert.False(_endTurn.HintNextTurnBubble.ActiveSelf);
        Assert.True(_endTurn.EndTurnHighlightToggle.State);
    }

    [Fact]
    public void The_invitation_goes_when_the_player_does_something()
    {
        Events.Trigger(new ToggleActionAvailableEvent(false));
        // Selecting a cell is not enough to drop the invitation. The change of turn is, and it
        // hides the bubble at once, without a step of the host.
        Controller.GameState = new CellSelectedState(Controller, World.Cells[5]);
        Assert.True(_endTurn.HintNextTurnBubble.ActiveSelf);
        Controller.GameState = new TurnChangingState(Controller);
        Assert.False(_endTurn.HintNextTurnBubble.ActiveSelf);
    }

    [Fact]
    public void A_victory_is_told_once_nothing_else_is_left()
    {
        // The winner has to be known before the event arrives, since that decides which of the two
        // bubbles opens. This one is up at 3 s and gone at 4.5 s.
        Controller.IsThereAWinnerTeam = true;
        Events.Trigger(new ToggleActionAvailableEvent(false));
        Host.StepSeconds(3);
        Assert.True(_endTurn.HintEngGameBubble.ActiveSelf && !_endTurn.HintNextTurnBubble.ActiveSelf);
        Host.StepSeconds(1.5f);
        Assert.False(_endTurn.HintEngGameBubble.ActiveSelf);
    }

    [Fact]
    public void The_button_shows_what_the_human_earns_and_never_a_rivals_income()
    {
        Controller.Income = 7;
        // The event carries no amount, so the button takes it from the controller, and
        // Controller.Income is set first.
        Events.Trigger(new PerTurnIncomeChangedEvent());
        Assert.Contains("7", Income);

        EndTurn();
        // Two steps bring player 2 into play. The 99 is then a rival's income, and the label must
        // not take it over.
        Host.Step(2);
        Controller.Income = 99;
        Events.Trigger(new PerTurnIncomeChangedEvent());
        Assert.DoesNotContain("99", Income);
    }

    [Fact]
    public void The_next_unit_button_counts_units_then_cities_then_tells_that_all_is_done()
    {
        Events.Trigger(new ActorsChangedEvent(3, CityMode: false));
        Assert.Equal("3", _nextActor.NotificationText.Value);
        Assert.Equal((true, false, false), (_nextActor.UnitText.ActiveSelf, _nextActor.CityText.ActiveSelf, _nextActor.IconDone.ActiveSelf));
        Events.Trigger(new ActorsChangedEvent(1, CityMode: true));
        Assert.Equal((false, true, false), (_nextActor.UnitText.ActiveSelf, _nextActor.CityText.ActiveSelf, _nextActor.IconDone.ActiveSelf));
        // With a count of zero the city mode no longer matters: the text for units returns
        // together with the done icon, and the number is hidden.
        Events.Trigger(new ActorsChangedEvent(0, CityMode: true));
        Assert.Equal((true, false, true), (_nextActor.UnitText.ActiveSelf, _nextActor.CityText.ActiveSelf, _nextActor.IconDone.ActiveSelf));
        Assert.False(_nextActor.NotificationGO.ActiveSelf);
    }

    [Fact]
    public void Whoever_asks_in_vain_is_told_so_once_in_a_while()
    {
        var (toasts, requests) = (Watch<CustomLocalizedNotificationEvent>(), Watch<SelectNextActorEvent>());
        _nextActor.Button.Clicked.Invoke();
        _nextActor.Button.Clicked.Invoke();
        // Both clicks ask for the next actor, but the second one falls into the pause between
        // notices and brings no further toast. After 3.1 s the pause is over.
        Assert.Equal((1, 2), (toasts.Count, requests.Count));
        Host.StepSeconds(3.1f);
        _nextActor.Button.Clicked.Invoke();
        Assert.Equal(2, toasts.Count);
    }

    /// <summary>
    /// The text on the button, not the number held by the controller.
    /// </summary>
    private string Income => _endTurn.IncomeFormatTranslation!.Text.Value;

    private static AToggleableBehaviour Toggle() => Part<ToggleSceneObject>();
    /// <summary>
    /// Without a fill the part keeps the values it is created with.
    /// </summary>
    private static T Part<T>(Action<T>? fill = null) where T : Component, new() => Make(fill ?? (_ => { }));

    /// <summary>Filled before its life begins, as if it came from a template.</summary>
    private static T Make<T>(Action<T> fill) where T : Component, new()
    {
        var sceneObject = new SceneObject(typeof(T).Name, rect: true);
        // Switched off before the component is added. On an active object the component would wake
        // inside Add, with its fields still unset.
        sceneObject.SetActive(false);
        var component = sceneObject.Add<T>();
        fill(component);
        sceneObject.SetActive(true);
        return component;
    }
}
