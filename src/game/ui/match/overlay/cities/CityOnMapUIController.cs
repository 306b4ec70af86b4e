/*
 * Shows one city as a village, as the observer's own city or as that of another player. Initialize
 * ties the plate to its city and subscribes to it; from then on changes of data or owner lead to
 * UpdateAll, while a change of the cell refreshes only the siege warning. UpdateAll chooses the
 * view by comparing the owner's number with the observer's, and writes the figures only for an own
 * city. The setters remember the value shown last, so that an effect plays only when a value
 * rises. WhenDestroyed raises OnDestroyed and undoes the subscriptions.
 */
using Engine.Ui;
using Tavu.StateControls.Toggle;
using Wendamar.Framework.Animation.TransformAnimator;

namespace UI.LevelUI;

/// <summary>The plate of a city. Whoever looks at the map sees how his own cities fare; of others he sees only whose they are.</summary>
public sealed class CityOnMapUIController : AMapObjectUIController, IBaseCityUIController, ICameraRotationChangeListener
{
    /// <summary>Sees every city as his own.</summary>
    private const int AllSeeing = -1;
    /// <summary>Nothing has risen yet when a city is shown for the first time.</summary>
    private const int NotShownYet = 100;

    [Authored] public SceneObject ProgressTilePrefab = null!;
    [Authored] public Transform ProgressTransform = null!;
    [Authored] public Text UnitCapText = null!;
    [Authored] public Text IncomeText = null!;
    [Authored] public Text IncomeBonusText = null!;
    [Authored] public Text LevelText = null!;
    [Authored] public ToggleList UnitCapReachedToggle = null!;
    [Authored] public SceneObject OwnedCityGO = null!;
    [Authored] public SceneObject EnemyCityGO = null!;
    [Authored] public SceneObject VillageGO = null!;
    [Authored] public SceneObject SelectFrame = null!;
    [Authored] public SceneObject? CapitalCityGO;
    /// <summary>Warns its owner while an enemy stands in it.</summary>
    [Authored] public SceneObject SiegeGO = null!;
    [Authored] public Transform OffsetContainer = null!;
    [Authored] public Graphic ColoredEnemyBackground = null!;
    [Authored] public float AlphaOnSelected = 0.5f;
    [Authored] public float AlphaOnDeselected = 0.8f;
    /// <summary>Jumps to what was just filled.</summary>
    [Authored] private TransformAnimatorUltimate foodFx = null!;
    /// <summary>Jumps to the number that has risen.</summary>
    [Authored] private TransformAnimatorUltimate increaseFx = null!;
    /// <summary>Take the colour of the owner.</summary>
    [Authored] private Panel[] _ownerLines = [];
    [Authored] private Panel _levelGround = null!;
    [Authored] private Text _ownerName = null!;
    [Authored] private Image _ownerSign = null!;

    /// <summary>
    /// Grows to the largest maximum asked for so far. Tiles that are not needed are hidden and used
    /// again.
    /// </summary>
    private readonly List<ProgressTileController> _progressTileControllers = [];
    /// <summary>
    /// Null until Initialize and again after destruction; UpdateAll does nothing then.
    /// </summary>
    private BaseCity? _targetCity;
    private ABaseCell? _cell;
    /// <summary>
    /// Stays 0 until SetObserver is called. As 0 is the number of villages, no city counts as own
    /// until then.
    /// </summary>
    private int _observerPlayerNumber;
    /// <summary>
    /// A first income of 5 is not above 100, so nothing plays and 5 is remembered; a following 7 is
    /// above 5 and plays the effect.
    /// </summary>
    private int _lastProgress = NotShownYet, _lastMaxUnitCount = NotShownYet, _lastIncome = NotShownYet, _lastLevel = NotShownYet;

    public event Action<ICameraRotationChangeListener>? OnDestroyed;

    /// <summary>Once.</summary>
    public void Initialize(BaseCity city)
    {
        (_targetCity, _cell) = (city, city.BaseCell);
        // The cell is kept in a field so that WhenDestroyed detaches from this very cell. A second
        // Initialize would leave the handlers on the first city, because only the latest city and
        // cell are remembered.
        _cell.OnCellChangeEvent += HandleCellChange;
        city.OnDataChanged += OnDataChange;
        city.OnOwnerChanged += OnOwnerChanged;
        UpdateAll();
    }

    public void SetObserver(int observerPlayerNumber, bool update)
    {
        // Without update the new number takes effect at the next UpdateAll.
        _observerPlayerNumber = observerPlayerNumber;
        if (update)
            UpdateAll();
    }

    public void OnLandSelectionChange(bool selected, bool unit)
    {
        ColoredEnemyBackground.Alpha = selected ? AlphaOnSelected : AlphaOnDeselected;
        // With unit true the frame stays off, though the background above still takes the alpha
        // for selected.
        SelectFrame.SetActive(selected && !unit);
    }

    public void OnCameraRotationChanged(Vector3 cameraPosition, Quaternion cameraRotation, bool orthographic, Vector3 lookAtCameraVector) =>
        FacingCamera.Turn(Transform, OffsetContainer, orthographic, lookAtCameraVector);

    public void UpdateAll()
    {
        // If the city is gone or its root owner is no HexPlayer, the plate keeps what it showed
        // before.
        if (_targetCity.OrNull() is not { } city || city.GetRootOwner() is not HexPlayer owner)
            return;
        var isVillage = owner.PlayerNumber == 0;
        // For observer 2, a city of player 2 is own and one of player 3 is foreign. A city of
        // player 0 is a village for everybody, even for the all-seeing observer.
        var isOwn = !isVillage && (_observerPlayerNumber == AllSeeing || _observerPlayerNumber == owner.PlayerNumber);
        VillageGO.SetActive(isVillage);
        OwnedCityGO.SetActive(isOwn);
        EnemyCityGO.SetActive(!isVillage && !isOwn);
        if (!isVillage)
            ShowOwner(owner);
        // The remembered values stand still while the city is not own. When it becomes own again,
        // the first refresh compares with what was last shown.
        if (isOwn)
        {
            SetUnitCap(city.TotalOwnedUnits, city.GetUnitCap());
            SetIncome(city.GetIncomePerTurn());
            SetLevel(city.Level);
            // A bonus set through SetBonusIncome therefore lasts only until the next full refresh.
            SetBonusIncome(0);
            SetProgress(city.PopulationProgress, city.GetTotalPopulationNeededToLevelUp());
            UpdateSiege();
        }
        UpdateCapitalStatus();
    }

    public void UpdateCapitalStatus()
    {
        // The mark is optional, and a plate without it skips this step.
        if (CapitalCityGO.Exists() && _targetCity.Exists())
            CapitalCityGO.SetActive(_targetCity.GetRootOwner() is HexPlayer owner && owner.Data.CapitalCityEID == _targetCity.EntityID);
    }

    public void SetUnitCap(int unitCount, int maxUnitCount)
    {
        // Only a higher cap is praised, not a new unit. From 2/3 to 3/3 just the toggle goes on;
        // from 3/3 to 3/4 the effect plays and the toggle goes off.
        Praise(maxUnitCount, ref _lastMaxUnitCount, UnitCapText);
        UnitCapText.Value = $"{unitCount}/{maxUnitCount}";
        UnitCapReachedToggle.State = unitCount >= maxUnitCount;
    }

    public void SetIncome(int income)
    {
        Praise(income, ref _lastIncome, IncomeText);
        IncomeText.Value = income.ToString();
    }

    /// <param name="level">From 0 on; shown from 1 on.</param>
    public void SetLevel(int level)
    {
        Praise(level, ref _lastLevel, LevelText);
        LevelText.Value = (level + 1).ToString();
    }

    public void SetBonusIncome(int incomeBonus)
    {
        IncomeBonusText.SceneObject.SetActive(incomeBonus != 0);
        IncomeBonusText.Value = incomeBonus == 0 ? "" : $"+{incomeBonus}";
    }

    public void SetProgress(int progress, int max)
    {
        while (_progressTileControllers.Count < max)
            _progressTileControllers.Add(Copy(ProgressTilePrefab, ProgressTransform).Get<ProgressTileController>()
                ?? throw new InvalidOperationException("ProgressTilePrefab does not contain AToggleable component"));
        // Runs over all existing tiles, not just up to max: when max falls from 5 to 3, the tiles
        // 3 and 4 must be hidden.
        for (var i = 0; i < _progressTileControllers.Count; i++)
        {
            var tile = _progressTileControllers[i];
            tile.SceneObject.SetActive(i < max);
            if (i >= max)
                continue;
            tile.Toggle.State = i < progress;
            // Only the last filled tile gets the effect: from 1 to 3 it plays at index 2 alone. A
            // fall, as from 4 to 1, plays nothing.
            if (i == progress - 1 && progress > _lastProgress)
                PlayAt(foodFx, tile.Toggle);
        }
        // Stored only after the loop, since each pass compares with the former value.
        _lastProgress = progress;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        SelectFrame.SetActive(false);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // Raised before the null test, so that a plate that was never initialized also leaves the
        // camera's listeners.
        OnDestroyed?.Invoke(this);
        if (_targetCity is null)
            return;
        _cell!.OnCellChangeEvent -= HandleCellChange;
        _targetCity.OnDataChanged -= OnDataChange;
        _targetCity.OnOwnerChanged -= OnOwnerChanged;
        _targetCity = null;
    }

    private void OnDataChange(BaseCity city) => UpdateAll();
    private void HandleCellChange(CellChangeEvent change) => UpdateSiege();
    private void UpdateSiege() => SiegeGO.SetActive(_targetCity.OrNull() is { IsBesieged: true });

    private void OnOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner)
    {
        // Without a new owner there is nobody to show, and the plate keeps its last look.
        if (newOwner != null)
            UpdateAll();
    }

    private void ShowOwner(HexPlayer owner)
    {
        var color = owner.BaseData.Color;
        foreach (var line in _ownerLines)
            line.LineColor = color;
        _levelGround.Color = color;
        _ownerName.Value = owner.PlayerName ?? "";
        _ownerSign.Sprite = owner.Data.PlayerPreset?.RaceIcon;
    }

    private void Praise(int value, ref int last, Text text)
    {
        if (value > last)
            PlayAt(increaseFx, text);
        // Remembered after a fall too, so going from 5 to 3 and then to 4 plays at 4.
        last = value;
    }

    private static void PlayAt(TransformAnimatorUltimate effect, Component place)
    {
        // One increaseFx serves cap, income and level. If several rise in one refresh, it ends at
        // the last one set, which is the level if that rose.
        effect.Transform.Position = place.Transform.Position;
        effect.SceneObject.SetActive(true);
        effect.Play();
    }
}

/// <summary>One inhabitant of a city, or the room for him.</summary>
public sealed class ProgressTileController : Component
{
    [Authored] public Graphic Icon = null!;
    [Authored] public AToggleableBehaviour Toggle = null!;
}
