/*
 * Fills and slides a panel that follows one map unit at a time. DisplayUI first lets go of the
 * previous unit through Leave, then subscribes to the map's events and to the unit's data, picks
 * the rows by relation, draws the values and slides the panel in. From then on a change in the
 * unit's data runs UpdateGraphic, which reads the values afresh instead of patching single ones.
 * HideUI and WhenDestroyed go through the same Leave, so subscriptions are undone in one place.
 * World, CurrentPlayer and IsOwned work only between DisplayUI and Leave, while
 * _gameStateController is set.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.I2Utils.UniversalTranslation.CurrencySystem;
using Tavu.View;
using FormatParam = Tavu.I2Utils.UniversalTranslation.I2FormatTranslations.FormatParam;

namespace UI.LevelUI;

/// <summary>The panel of the chosen unit: who it is, how it fares, and what it can do now. This side shows the unit, the other one its actions.</summary>
public sealed partial class UnitUIController : BaseParentViewBehaviour, IMapObjectUI
{
    [Authored] public SceneObject HitPointsGO = null!;
    [Authored] public Text? HitPoints;
    [Authored] private DeltaProgressBarController? _hitPointsBar;
    [Authored] public SceneObject? ActionPointsGO;
    [Authored] public Text? ActionPoints;
    [Authored] public SceneObject? MovementPointsGO;
    [Authored] public Text? MovementPoints;
    [Authored] public SceneObject KillCountGO = null!;
    [Authored] public Text? KillCount;
    [Authored] public SceneObject LevelGO = null!;
    [Authored] public Text? LevelText;

    /// <summary>Frame of units whose player has no card of them.</summary>
    [Authored] public Sprite? BaseRaritySprite;
    [Authored] public Image? BackgroundImage;
    /// <summary>Takes the colour of the unit's owner.</summary>
    [Authored] private Panel? _ownerGround;
    /// <summary>Shows the unit as it looks on the map, instead of its icon.</summary>
    [Authored] private UnitPortrait? _figure;
    /// <summary>
    /// Stands in for the owner's colour when the unit has no HexPlayer as owner or that player's
    /// number is 0.
    /// </summary>
    [Authored] private Color _natureColor = new(0.45f, 0.55f, 0.42f);
    [Authored] public Image? DetailImage;
    /// <summary>Level of the unit's card.</summary>
    [Authored] public Text? UpgLevelDisplay;
    [Authored] private SceneObject? _upgLevel;
    [Authored, Term] private string CardLevelTerm = "";
    [Authored] public LocalizedText? UnitTitle;
    [Authored] public I2FormatTranslations? UnitTitleWithLevel;

    /// <summary>One line instead of actions.</summary>
    [Authored] public SceneObject InfoGO = null!;
    [Authored] public LocalizedText InfoLocalize = null!;
    [Authored] public I2CurrencyParam CurrencyParam = null!;
    /// <summary>What a wild animal pays.</summary>
    [Authored, Term] public string ResourceUnitTerm = "";
    [Authored, Term] public string NoActionAvailableTerm = "";
    [Authored, Term] public string MovementHintTerm = "";
    [Authored, Term] public string AttackHintTerm = "";

    /// <summary>While it holds, the panel can be closed.</summary>
    [Authored] public ICondition? TutorialCondition;
    [Authored] private NavUISlider slider = null!;
    [Authored] private ClearView? _clearView;
    /// <summary>What slides.</summary>
    [Authored] private RectTransform _panel = null!;
    [Authored] private WindowDefinition? unitDetailWindow;

    /// <summary>
    /// Holds the map event subscription of the unit on show; Leave ends it. The unit's own
    /// OnDataChanged is attached and detached by hand.
    /// </summary>
    private readonly EventSubscriptions _subscriptions = new();
    /// <summary>
    /// Belongs to the panel and not to the unit: Leave keeps it, and only destruction drops it.
    /// </summary>
    private GameUIPool? _uiPool;
    /// <summary>
    /// Null means that there is nothing to clean up. It can also point to a unit that has been
    /// destroyed, so code that reads the unit's data asks Exists() and not just for null.
    /// </summary>
    private ABaseUnit? _targetUnit;
    private AGameStateController? _gameStateController;

    private IGameWorld World => _gameStateController!.World;
    private ABasePlayer CurrentPlayer => World.CurrentPlayer!;
    private bool IsOwned => CurrentPlayer.GetRelationTo(_targetUnit) == EntityRelation.Owned;

    public void SetUIPool(GameUIPool uiPool) => _uiPool = uiPool;

    public void DisplayUI(AGameStateController gameStateController, object target)
    {
        // Has to come before the field is overwritten, because Leave needs the old unit to detach
        // from its data.
        Leave();
        _targetUnit = target as ABaseUnit;
        if (!_targetUnit.Exists())
            return;
        // Must be set before ShowRelation and UpdateGraphic, as both reach the current player
        // through it.
        _gameStateController = gameStateController;
        _subscriptions.Add<ActorsChangedEvent>(gameStateController.MapEventAggregator, HandleActorsChangedEvent);
        _targetUnit.BaseData.OnDataChanged += OnDataChanged;
        SceneObject.SetActive(true);
        InfoGO.SetActive(true);
        ShowRelation(CurrentPlayer.GetRelationTo(_targetUnit), _targetUnit.BaseData);
        HitPointsGO.SetActive(true);
        WireActions();
        // Has to precede the jump below: SetHitPoints writes the new Progress here, and the jump
        // reads it back.
        UpdateGraphic();
        // The losses of the unit that was shown before are not this one's.
        _hitPointsBar.OrNull()?.JumpToProgress(_hitPointsBar!.Progress);
        slider.SlideUI(true);
        if (_clearView.Exists() && FindCell() is { } cell)
            _clearView.Free(cell, _panel, (gameStateController.GameState as UnitSelectedState)?.CellsInRange);
    }

    /// <summary>A panel that shows nothing stays as it is.</summary>
    public void HideUI()
    {
        // After Leave the unit is null, so a second call ends here and does not slide the panel
        // out again.
        if (!SceneObject.Active || _targetUnit is null)
            return;
        Leave();
        _clearView.OrNull()?.Stop();
        slider.SlideUI(false);
    }

    public void OnDataChanged(IBaseUnitData data) => UpdateGraphic();

    /// <summary>
    /// Changes the text alone; the overload with a maximum also moves the bar.
    /// </summary>
    public void SetHitPoints(int current) => HitPoints.OrNull()?.Value = current.ToString();

    public void SetHitPoints(int current, int max)
    {
        HitPoints.OrNull()?.Value = $"{current}/{max}";
        // The cast prevents integer division: 30 of 40 gives 0.75, not 0. A maximum of 0 is raised
        // to 1, so the division never has a zero divisor.
        _hitPointsBar.OrNull()?.Progress = (float)current / Math.Max(1, max);
    }

    public void SetActionPoints(int current) => ActionPoints.OrNull()?.Value = current.ToString();
    public void SetActionPoints(int current, int max) => ActionPoints.OrNull()?.Value = $"{current}/{max}";
    public void SetMovementPoints(Fixed64 value) => MovementPoints.OrNull()?.Value = value.ToString().InLanguage();
    public void SetMovementPoints(int current, int max) => MovementPoints.OrNull()?.Value = $"{current}/{max}";
    /// <summary>
    /// Shows DisplayLevel, while SetKillCount compares Level with MaxLevel. A change to one of
    /// these numbers does not carry over to the other label by itself.
    /// </summary>
    public void SetLevel(IBaseUnitData data) => LevelText.OrNull()?.Value = data.DisplayLevel.ToString();

    /// <summary>Towards the next rank, or all of them when there is none.</summary>
    public void SetKillCount(IBaseUnitData data) =>
        KillCount.OrNull()?.Value = data.Level < data.MaxLevel ? $"{data.KillCount}/{data.KillCountToLevelUp}" : data.TotalKillCount.ToString();

    public void SetTitleTerm(string term) => UnitTitle.OrNull()?.Term = term;

    public void SetTitleWithLevel(string term, int level) => UnitTitleWithLevel.OrNull()?.SetTranslations(new FormatParam(new I2UniversalTranslation(term)));

    public void SetIcon(Sprite? sprite) => DetailImage.OrNull()?.Sprite = sprite;

    public void SetBackgroundFrame(Sprite? sprite)
    {
        if (!BackgroundImage.Exists())
            return;
        BackgroundImage.Sprite = sprite;
        // Without a sprite the image is switched off, so no empty frame is drawn.
        BackgroundImage.IsEnabled = sprite.Exists();
    }

    protected override void WhenDestroyed()
    {
        // Otherwise the unit's data would keep a handler that leads to a destroyed panel.
        Leave();
        _uiPool = null;
        base.WhenDestroyed();
    }

    private void Leave()
    {
        // Tests for null and not Exists(), since a destroyed unit still leaves subscriptions and
        // wired actions to undo.
        if (_targetUnit is null)
            return;
        _subscriptions.End();
        _gameStateController = null;
        if (_targetUnit.Exists())
            _targetUnit.BaseData.OnDataChanged -= OnDataChanged;
        _targetUnit = null;
        // Runs when unit and game state are already cleared, so UnwireActions cannot rely on World
        // or _targetUnit.
        UnwireActions();
    }

    private void ShowRelation(EntityRelation relation, IBaseUnitData data)
    {
        ActionPointsGO?.SetActive(false);
        MovementPointsGO?.SetActive(false);
        // The description is the default text; the case of a rewarding resource unit replaces it
        // below.
        InfoLocalize.Term = data.DescriptionTranslation.Term;
        switch (relation)
        {
            case EntityRelation.Owned:
                ShowRank(rank: true, kills: true);
                break;
            case EntityRelation.Friendly:
                ShowRank(rank: false, kills: true);
                break;
            // Must stand before the general case for the same relations, which would otherwise
            // catch these units too. The list pattern needs at least one reward and takes the
            // first; an empty KillReward falls through to the general case.
            case EntityRelation.Neutral or EntityRelation.Enemy when (_targetUnit as BaseHexUnit)?.HexData.Preset is ResourceHexUnitPreset { KillReward: [var reward, ..] }:
                ShowRank(rank: false, kills: false);
                CurrencyParam.CurrencyAmount = reward;
                InfoLocalize.Term = ResourceUnitTerm;
                break;
            case EntityRelation.Neutral or EntityRelation.Enemy:
                ShowRank(rank: true, kills: true);
                break;
            case EntityRelation.Undefined:
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(relation), relation, null);
        }
    }

    private void ShowRank(bool rank, bool kills)
    {
        LevelGO.SetActive(rank);
        KillCountGO.SetActive(kills);
    }

    /// <summary>
    /// Runs when a unit is chosen and again on each change of its data. It does not repeat
    /// ShowRelation, but ownership is checked anew for the actions.
    /// </summary>
    private void UpdateGraphic()
    {
        if (!_targetUnit.Exists())
            return;
        var data = _targetUnit.BaseData;
        SetHitPoints(data.HitPoints, data.MaxHitPoints);
        SetTitleTerm(data.BaseUnitPersistentData.UnitPreset!.TitleTerm);
        SetTitleWithLevel(data.TitleTerm, data.DisplayLevel);
        SetActionPoints(data.ActionPoints);
        SetMovementPoints(data.MovementPoints);
        SetKillCount(data);
        SetLevel(data);
        SetIcon(data.Icon);
        ShowCard(data);
        ShowActions(IsOwned);
    }

    /// <summary>A boat shows the card of whom it carries.</summary>
    private void ShowCard(IBaseUnitData data)
    {
        var owner = _targetUnit.GetOwnerPlayer() as HexPlayer;
        var color = owner is { PlayerNumber: > 0 } ? owner.BaseData.Color : _natureColor;
        // Both shades are mixed with white, the lower one less: a channel of 0.5 becomes 0.8 in
        // Color and 0.65 in LowerColor.
        if (_ownerGround.Exists())
            (_ownerGround.Color, _ownerGround.LowerColor) = (Color.Lerp(color, Color.White, 0.6f), Color.Lerp(color, Color.White, 0.3f));
        // Without a figure, or when it cannot show this preset, the result is false and the icon
        // stays visible, so one of the two stands for the unit.
        var isFigureShown = _figure.OrNull()?.Show(data.BaseUnitPersistentData.UnitPreset, color) ?? false;
        DetailImage.OrNull()?.IsEnabled = !isFigureShown;
        if (owner?.Data.UnitsData is not { } units)
            return;
        // The figure above uses the unit's own preset; frame and card level use that of the crew,
        // if there is one.
        var preset = _targetUnit!.GetCrewOrSelf().BaseData.BaseUnitPersistentData.UnitPreset;
        SetBackgroundFrame(units.GetBackgroundSpriteForUnit(preset) ?? BaseRaritySprite);
        var level = units.GetUnitUpgradeLevel(preset);
        // Level 0 hides the badge, and level 1 is the first to show it.
        _upgLevel?.SetActive(level > 0);
        UpgLevelDisplay.OrNull()?.Value = Localization.Fill(Localization.Translate(CardLevelTerm), _ => $"{level}");
    }
}
