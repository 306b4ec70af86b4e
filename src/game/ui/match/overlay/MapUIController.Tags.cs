using Engine.Ui;
using Map.Rules;

namespace UI.LevelUI;

/// <summary>Where a hint stands: above the place it means, upon it, or beside it; nowhere while that place is selected.</summary>
public enum HintSpot
{
    Above,
    Upon,
    Aside,
    Nowhere,
}

/// <summary>The tags of hints and lessons. There is one of each kind, and a few for enemy cities.</summary>
public sealed partial class MapUIController
{
    [Authored] public BaseMapUIButton HintButtonMapUI = null!;
    /// <summary>Says what the hint is about.</summary>
    [Authored] private LocalizedText _hintWords = null!;
    /// <summary>Where the hint stands beside its place, in its own units.</summary>
    [Authored] private Vector2 _hintAside = new(100, -5);
    /// <summary>How far it comes down onto its own place, in the same units.</summary>
    [Authored] private float _hintDown = 145;
    /// <summary>Turns around the hint towards its place.</summary>
    [Authored] private Transform _hintPointer = null!;
    /// <summary>As many enemy cities can be marked at once.</summary>
    [Authored] private List<EnemyCityBubbleTagButton> citiesTags = [];
    [Authored] public CellRelatedBubbleTagButton AttackEnemyNearBubbleTagBtn = null!;
    [Authored] public CellRelatedBubbleTagButton MoveToNearCellBubbleTagBtn = null!;
    [Authored] public BaseMapUI GenericTapHandHint = null!;

    private readonly List<CityAndCityHintTagPair> hintPairs = [];
    private float? _hintHeight;

    /// <param name="term">What it is about.</param>
    public void ShowHintUI(Vector3 position, Action onButtonClicked, string term = "")
    {
        PlaceHint(HintSpot.Above);
        _hintWords.Term = term;
        Show(HintButtonMapUI, position);
        HintButtonMapUI.OnButtonClicked += HintButtonMapUI.HideMapUI;
        HintButtonMapUI.OnButtonClicked += onButtonClicked;
    }

    /// <summary>Leaves what stands behind it to the player's eye and tap.</summary>
    public void PlaceHint(HintSpot spot)
    {
        var container = (RectTransform)HintButtonMapUI.OffsetContainer;
        _hintHeight ??= container.AnchoredPosition.Y;
        container.SceneObject.SetActive(spot != HintSpot.Nowhere);
        container.AnchoredPosition = new Vector2(0, _hintHeight.Value - (spot == HintSpot.Upon ? _hintDown : 0));
        _hintPointer.LocalRotation = Quaternion.Identity;
        if (spot == HintSpot.Aside)
            PlaceHintAside(container);
    }

    /// <summary>To the right, or to the left if only that side is free.</summary>
    private void PlaceHintAside(RectTransform container)
    {
        var (tag, signs) = (HintButtonMapUI.GetBelow<CellSign>(), Get<CellSigns>());
        var isLeft = IsTaken(1) && !IsTaken(-1);
        container.AnchoredPosition = _hintAside with { X = isLeft ? -_hintAside.X : _hintAside.X };
        _hintPointer.LocalRotation = Maths.Euler(0, 0, isLeft ? 90 : -90);

        bool IsTaken(int side)
        {
            container.AnchoredPosition = _hintAside with { X = side * _hintAside.X };
            return tag != null && signs?.HasRoomFor(tag) == false;
        }
    }

    public void HideHintUI() => HintButtonMapUI.HideMapUI();

    /// <summary>A city has one tag at most.</summary>
    public void ShowEnemyCityTag(ClassicGameStateController gameStateController, CityAndCityHintTagPair? hintPair, Vector3 position, bool showCityBorder)
    {
        if (hintPair == null || hintPairs.Contains(hintPair))
            return;
        hintPairs.Add(hintPair);
        hintPair.HintTag.Initialize(gameStateController, this, hintPair.City);
        hintPair.HintTag.SetVisualAsSeeThrough(false);
        Show(hintPair.HintTag, position, showCityBorder);
    }

    public void HideEnemyCityTag(CityAndCityHintTagPair? hintPair)
    {
        if (hintPair == null)
            return;
        hintPair.HintTag.SceneObject.SetActive(false);
        hintPairs.Remove(hintPair);
    }

    public CityAndCityHintTagPair? GetCityRelatedEnemyHintTagPair(BaseCity city) => hintPairs.Find(pair => ReferenceEquals(pair.City, city));

    /// <summary>Null when all are in use.</summary>
    public EnemyCityBubbleTagButton? GetAvailableCityEnemyHintTag() => citiesTags.Find(tag => !hintPairs.Exists(pair => pair.HintTag == tag));

    public void ShowAttackEnemyTag(Vector3 position, bool showCityBorder, Action onButtonClicked) =>
        Show(AttackEnemyNearBubbleTagBtn, position, showCityBorder, onButtonClicked);
    public void HideAttackEnemyTag() => AttackEnemyNearBubbleTagBtn.SceneObject.SetActive(false);
    public void ShowMoveToCellTag(Vector3 position, bool showCityBorder, Action onButtonClicked) =>
        Show(MoveToNearCellBubbleTagBtn, position, showCityBorder, onButtonClicked);
    public void HideMoveToCellTag() => MoveToNearCellBubbleTagBtn.SceneObject.SetActive(false);

    public void ShowGenericTapHandHint(Vector3 position) => ShowGenericTapHandHint(position, Vector3.Zero);

    public void ShowGenericTapHandHint(Vector3 position, Vector3 containerOffset)
    {
        GenericTapHandHint.OffsetContainer.LocalPosition = containerOffset;
        Show(GenericTapHandHint, position);
    }

    public void HideGenericTapHandHint() => GenericTapHandHint.SceneObject.SetActive(false);

    private void Show(CellRelatedBubbleTagButton tag, Vector3 position, bool showCityBorder, Action? onButtonClicked = null)
    {
        Show(tag, position);
        tag.SetBorderOutlineActivity(showCityBorder);
        tag.OnButtonClicked += onButtonClicked;
    }

    private void Show(BaseMapUI tag, Vector3 position)
    {
        tag.Transform.Position = position;
        tag.SceneObject.SetActive(true);
        Face(tag);
    }
}
