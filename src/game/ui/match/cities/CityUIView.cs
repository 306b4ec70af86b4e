/*
 * Puts figures and words about a city into the panel, each through a setter of its own, so the
 * caller decides what is told. SetOwner settles whether the figures are visible, and the Display
 * methods share one line of information, where the last call wins. Offers of units pass on to the
 * strip. For its own buttons the view keeps where the city lies and whether a shake is still
 * running.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.StateControls.Toggle;
using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Research;
using Tavu.View.Notifications;
using FormatParam = Tavu.I2Utils.UniversalTranslation.I2FormatTranslations.FormatParam;

namespace UI.LevelUI;

/// <summary>The panel of a city: how it fares and whom it can train, or a word about it if it is not the player's.</summary>
public sealed class CityUIView : ClosableUIView
{
    /// <summary>
    /// Also the time for which further taps on the full city are ignored, unless the shake is
    /// killed sooner.
    /// </summary>
    private const float ShakeSeconds = 2;

    [Authored] private TechnologyStrip _actions = null!;
    [Authored] private I2FormatTranslations? _titleFormatTranslation;
    [Authored] public Text? Owner;
    [Authored] public Text? Level;

    [Authored] public Text UnitCount = null!;
    [Authored] public Transform UnitCountParent = null!;
    [Authored] public Text Income = null!;
    [Authored] public Transform IncomeParent = null!;
    [Authored] public Text? Development;
    [Authored] public Transform DevelopmentParent = null!;
    /// <summary>Shows the development in tiles.</summary>
    [Authored] private GrowthTiles? _developmentTiles;

    [Authored] public SceneObject InfoParentSceneObject = null!;
    [Authored] public LocalizedText MainInfoText = null!;
    /// <summary>On while the city has as many units as it can keep.</summary>
    [Authored] public ToggleList UnitCapReachedToggle = null!;
    /// <summary>Says why the number of units stands out.</summary>
    [Authored] public Button CityFullNotifButton = null!;
    [Authored] public Button CityFocusButton = null!;
    [Authored] public Sprite? CityFullIcon;

    [Authored, Term] public string CityOccupiedTerm = "";
    [Authored, Term] public string VillageToCapture = "";
    [Authored, Term] public string CityToCapture = "";
    [Authored, Term] public string OwnedCityTerm = "";
    [Authored, Term] public string EnemyCityTerm = "";
    [Authored, Term] public string FriendlyCityTerm = "";
    /// <summary>Told of the city of a friend.</summary>
    [Authored, Term] public string FriendlyCityInfoTerm = "";
    [Authored, Term] public string VillageTerm = "";
    [Authored, Term] public string LevelTerm = "";
    [Authored, Term] public string CityFullTerm = "";
    [Authored, Term] public string TrainUnitHint = "";

    private bool _isWaitingForCityFullNotifiacion;
    private Vector3 _cityPos;

    /// <summary>
    /// The figures and the strip are for the current player alone. SetUnits later shows or hides
    /// the strip by the number of offers; calling this after it would bring back an empty strip for
    /// the current player.
    /// </summary>
    public void SetOwner(int ownerPlayerNumber, bool isCurrentPlayer)
    {
        UnitCountParent.SceneObject.SetActive(isCurrentPlayer);
        DevelopmentParent.SceneObject.SetActive(isCurrentPlayer);
        IncomeParent.SceneObject.SetActive(isCurrentPlayer);
        _actions.SceneObject.SetActive(isCurrentPlayer);
        Owner.OrNull()?.Value = ownerPlayerNumber.ToString();
    }

    /// <param name="level">From 1 on.</param>
    public void SetLevel(int level) => Level.OrNull()?.Value = level.ToString();

    /// <summary>
    /// A village shows its term alone, and relation and level are ignored. An owned city of level 3
    /// becomes the owned term, then the level term and 3 in brackets. Without the title object
    /// nothing happens.
    /// </summary>
    public void DisplayCityTitle(bool isVillage, EntityRelation relationToCurrentPlayer, int level)
    {
        if (!_titleFormatTranslation.Exists())
            return;
        if (isVillage)
        {
            _titleFormatTranslation.Format = "{[0]}";
            _titleFormatTranslation.SetTranslations(new FormatParam(new TermLocalizeParam("1", VillageTerm)));
            return;
        }
        _titleFormatTranslation.Format = "{[0]} ({[1]} {[2]})";
        _titleFormatTranslation.SetTranslations(
            new FormatParam(new TermLocalizeParam("0", relationToCurrentPlayer switch
            {
                EntityRelation.Owned => OwnedCityTerm,
                EntityRelation.Enemy => EnemyCityTerm,
                EntityRelation.Neutral or EntityRelation.Friendly => FriendlyCityTerm,
                _ => "",
            })),
            new FormatParam(new TermLocalizeParam("1", LevelTerm)),
            new FormatParam(new IntLocalizeParam("2", level)));
    }

    /// <summary>Where the camera goes when the player asks for it.</summary>
    public void SetPos(Vector3 position) => _cityPos = position;

    public void SetUnitCount(int ownedUnits, int unitCap)
    {
        UnitCount.Value = $"{ownedUnits}/{unitCap}";
        // Having more units than the cap counts as full too: 3/3 and 4/3 are full, 2/3 is not.
        var isFull = ownedUnits >= unitCap;
        UnitCapReachedToggle.State = isFull;
        CityFullNotifButton.IsEnabled = isFull;
        // Taken off first in every case, so that repeated calls leave one handler while the city
        // is full and none once it has room.
        CityFullNotifButton.Clicked.Remove(HandleCityFull);
        if (isFull)
            CityFullNotifButton.Clicked.Add(HandleCityFull);
    }

    /// <summary>
    /// The three parts are for positive, negative and zero: 5 reads "+5", -3 reads "-3", and 0 has
    /// no sign.
    /// </summary>
    public void SetIncome(int income) => Income.Value = income.ToString("+#;-#;0");

    /// <summary>
    /// Text and tiles tell the same: 3 of 5 reads "3/5" and gives three tiles in the done colour
    /// and two in the missing one.
    /// </summary>
    public void SetDevelopment(int currentDevelopment, int developmentToLevelUp)
    {
        Development.OrNull()?.Value = $"{currentDevelopment}/{developmentToLevelUp}";
        _developmentTiles.OrNull()?.Show(currentDevelopment, developmentToLevelUp);
    }

    public void SetUnits(IReadOnlyList<AvailableTechnology> availableTechnologies) => SetUnits(availableTechnologies, EventArgs.Empty);
    /// <summary>
    /// The owner of the units is the subject of the strip, so offers glide as long as it is the
    /// same object. Without one this view stands in, which is the same at each call, so the row
    /// also keeps its scroll position.
    /// </summary>
    public void SetUnits(IReadOnlyList<AvailableTechnology> availableTechnologies, EventArgs eventArgs) =>
        _actions.Show(availableTechnologies, (eventArgs as BuildUnitUIEventArgs)?.UnitOwner ?? (object)this, eventArgs);
    public void HideActions() => _actions.Hide();

    /// <summary>Points at the offer of this technology.</summary>
    public void ShowHint(TechnologyPreset preset) => _actions.ShowHint(preset);

    public void ShowInfoPanel(bool show) => InfoParentSceneObject.SetActive(show);
    public void DisplayCityOccupied() => ShowInfo(CityOccupiedTerm);
    public void DisplayCityFull() => ShowInfo(CityFullTerm);
    public void DisplayVillage() => ShowInfo(VillageToCapture);
    public void DisplayEnemyCity() => ShowInfo(CityToCapture);
    public void DisplayFriendlyCity() => ShowInfo(FriendlyCityInfoTerm);

    /// <summary>The offers speak for themselves.</summary>
    public void DisplayTrainHint()
    {
        // The panel is hidden, but the term is still set, so a later ShowInfoPanel(true) shows the
        // hint and not the words from before.
        ShowInfoPanel(false);
        MainInfoText.Term = TrainUnitHint;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CityFocusButton.Clicked.Add(HandleFocus);
    }

    protected override void WhenDestroyed()
    {
        CityFocusButton.Clicked.Remove(HandleFocus);
        // SetUnitCount may have left this handler on, if the city was full at the last count.
        CityFullNotifButton.Clicked.Remove(HandleCityFull);
        base.WhenDestroyed();
    }

    private void ShowInfo(string term)
    {
        ShowInfoPanel(true);
        MainInfoText.Term = term;
    }

    private void HandleFocus()
    {
        // Without a sequencer the tap does nothing. The camera goes to the position last given to
        // SetPos.
        if (AGame.TryGetService(out IMapSequencer? sequencer))
            sequencer.AppendMapEvent(MoveCameraSAction.GoTo(_cityPos));
    }

    /// <summary>Once for each shake.</summary>
    private void HandleCityFull()
    {
        if (_isWaitingForCityFullNotifiacion)
            return;
        // Set before the shake starts and taken back when the tween is killed. Two taps within one
        // shake therefore give one shake and one notification; if the flag were not taken back,
        // later taps would do nothing.
        _isWaitingForCityFullNotifiacion = true;
        UnitCountParent.TweenShake(ShakeSeconds, new Vector3(2, 0, 0), vibrato: 10, randomness: 90, snapping: false, fadeOut: true)
            .OnKill(() => _isWaitingForCityFullNotifiacion = false);
        MapEvents.Raise(new CustomLocalizedNotificationEvent(null, CityFullTerm, CityFullIcon, Color.White));
    }
}
