/*
 * Paints a unit's plate and takes rising numbers and combat signs from pools. UpdateAll redraws
 * the whole plate from the unit's present data, while the smaller Update and Set methods refresh
 * one part after a single change. They share _myColor, the owner's colour from which the dimmed
 * look is derived, and the active state of the popups, which decides whether the level-up popup
 * may show. Forecasts of damage or healing come from the state of the unit and are cleared at each
 * redraw.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Map.Rules;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.Utils.Pools;

namespace UI.LevelUI;

/// <summary>What the plate shows, and the numbers and signs that rise from it.</summary>
public partial class UnitOnMapUIController
{
    /// <summary>
    /// Opacity of the background only; SetColor makes the other tinted parts opaque.
    /// </summary>
    private const float GroundAlpha = 0.8f;

    [Authored] public RectTransform OffsetContainer = null!;
    [Authored] private CellSign _plate = null!;
    [Authored] public Text? HitPointsText;
    [Authored] private Image? _hitPointsFill;
    /// <summary>What the unit would lose, behind the fill.</summary>
    [Authored] private Image? _hitPointsLoss;
    [Authored] public Image? UnitIcon;
    /// <summary>Only around those who can still act.</summary>
    [Authored] public Graphic? UnitIconOutline;
    [Authored] public Image UnitBkgImage = null!;
    [Authored] public SceneObject? DefensiveStanceIconParent;
    [Authored] public Image? DefensiveStanceIcon;
    [Authored] public Graphic? DefensiveStanceIconBkg;
    [Authored] public Image? IconBkg;
    /// <summary>Shapes of foreign plates, one for each rival; without them all look alike but for their colour.</summary>
    [Authored] public Sprite[] EnemyUnitBkg = [];
    [Authored] public Sprite[] EnemyUnitFrame = [];

    /// <summary>What the chosen unit would do to this one.</summary>
    [Authored] public Graphic Damage = null!;
    [Authored] public Text DamagePointsText = null!;
    [Authored] public Color DamageColor = new(1, 0, 0);
    [Authored] public Color HealColor = new(0, 1, 0);

    [Authored] public RectTransform? LevelUpPopupContainer;
    [Authored] public List<Image> UpgradedRanksImages = [];
    [Authored] public Graphic? LevelUpPopupBackgroundImage;
    [Authored] public ClipPlayer? LevelUpFx;
    [Authored] public Color ActionAvailableColor = Color.White;
    [Authored] public Color ActionNotAvailableColor = new(0.5f, 0.5f, 0.5f);
    [Authored] public float ActionNotAvailableBkgColorMult = 0.33f;
    [Authored] public RectTransform InteractableMapObjectPopupContainer = null!;
    [Authored] public Graphic? InteractableMapObjectBackgroundImage;
    [Authored] public Image? InteractableMapObjectIconImage;

    /// <summary>
    /// Set by UpdateColor and read by UpdateActionAvailable, which would otherwise have no undimmed
    /// colour to return to.
    /// </summary>
    private Color _myColor = Color.White;
    /// <summary>
    /// The level shown last, kept so that repeated redraws do not replay the effect.
    /// </summary>
    private int _level;

    /// <summary>As the player sees it.</summary>
    private bool IsSomebodyBehind =>
        Cell is { } cell && AGame.TryGetService(out CameraController? camera) && camera.GetCellBehind(cell) is { IsRevealed: true, Units.Count: > 0 };

    private bool IsLocal => TargetUnit.OrNull()?.GetOwnerPlayer() is { IsLocalPlayer: true };

    /// <summary>
    /// The popup's own active state serves as the flag, so whoever switches it must call
    /// UpdateLevelUp afterwards.
    /// </summary>
    protected virtual bool HasSomethingToDoHere => InteractableMapObjectPopupContainer.SceneObject.ActiveSelf;

    /// <summary>
    /// The value carries its sign: a loss of 7 is passed as -7.
    /// </summary>
    public void ShowDamage(int value) => ShowStatChange(value, UnitAttributeEnum.Hitpoints);

    /// <summary>Lets a number rise from what has changed.</summary>
    public void ShowStatChange(int value, UnitAttributeEnum stat) => TakeNumber(stat)?.SetStatChange(value, stat);
    /// <summary>
    /// Here the attribute only chooses where the number starts; colour and picture come from the
    /// caller.
    /// </summary>
    public void ShowStatChange(int value, UnitAttributeEnum stat, Color bgColor, Sprite? bgSprite) => TakeNumber(stat)?.SetStatChange(value, bgColor, bgSprite);

    /// <summary>The unit was hit.</summary>
    public void ShowDamage(AttackResult attackResult)
    {
        var position = TargetUnit!.Transform.Position;
        // Reads the unit's present hit points, so a kill is recognised only if they were lowered
        // before this call.
        if (TargetUnit.BaseData.HitPoints < 1)
            TakeSign()?.SetKill(position);
        // On a hidden cell the sign is left out, and the result is not marked critical here
        // either.
        if (attackResult is HexAttackResult { IsAttackFromBack: true } && Cell is { IsRevealed: true })
        {
            TakeSign()?.SetBackStab(position, IsSomebodyBehind);
            attackResult.IsCritical = true;
        }
        var damage = attackResult.Damage;
        // Damage with an element takes the colour and picture of that element; other damage rises
        // as a plain change of hit points.
        if (damage.Element is { } element)
            ShowStatChange(-damage.Amount, UnitAttributeEnum.Hitpoints, element.IconColor, element.SmallSprite);
        else
            ShowDamage(-damage.Amount);
    }

    /// <summary>The unit has hit another one.</summary>
    public void ShowDamageDealt(AttackResult attackResult)
    {
        // A multiplier of 1 means there is no bonus to announce.
        if (attackResult is not HexAttackResult { BonusDamageMultiplier: not 1 } special)
            return;
        TakeSign()?.SetBonus(TargetUnit!.Transform.Position, special.BonusDamageMultiplier, IsSomebodyBehind);
        attackResult.IsCritical = true;
    }

    /// <summary>
    /// The order matters. UpdateColor paints at full strength, so UpdateActionAvailable has to
    /// follow it to dim the plate. SetHP draws the bar without a loss, and UpdateDamageDisplay may
    /// then add one. OnUnitMovingChange can hide the discovery popup, and the last step decides on
    /// it afresh.
    /// </summary>
    protected virtual void UpdateAll()
    {
        // Also the way out when the plate is enabled before Initialize has given it a unit.
        if (!TargetUnit.Exists())
            return;
        SetHP(TargetUnit.BaseData.HitPoints);
        UpdateColor();
        UpdateButtonIcons();
        SetIcon(TargetUnit);
        SetLevel(TargetUnit.BaseData.Level);
        OnUnitMovingChange(TargetUnit.IsMoving);
        UpdateLevelUp();
        UpdateActionAvailable();
        UpdateDamageDisplay();
        UpdateShape();
        UpdateDefensiveStanceIndicator();
        UpdateCanDiscoverInteractableMapObject();
    }

    protected virtual void SetColor(Color color)
    {
        UnitBkgImage.Color = color;
        Tint(_hitPointsFill, color with { A = 1 });
        Tint(LevelUpPopupBackgroundImage, color with { A = 1 });
        Tint(InteractableMapObjectBackgroundImage, color with { A = 1 });
    }

    protected virtual void UpdateButtonIcons()
    {
        // With no such place on the cell the old picture stays.
        if (Discovery != null && InteractableMapObjectIconImage.Exists() && Cell?.GetMapEntityOnCell<IInteractableMO>() is { } place)
            InteractableMapObjectIconImage.Sprite = place.InteractableMOData.BuildablePreset?.Icon;
    }

    /// <summary>Own units without anything left to do turn grey; those of others never do.</summary>
    protected void UpdateActionAvailable()
    {
        if (TargetUnit is not { } unit || !unit.Exists() || unit is not IActorEntity actor)
            return;
        var isAvailable = actor.IsActionAvailable;
        if (VevIvaz.Map.GameWorld?.CurrentPlayer is { } player)
        {
            // During the turn of another player the colours stay as last painted.
            if (!player.IsLocalPlayer)
                return;
            // A foreign unit without actions gives false | true, so it keeps its full colour.
            isAvailable |= player.GetRelationTo(unit) != EntityRelation.Owned;
        }
        var color = isAvailable ? ActionAvailableColor : ActionNotAvailableColor;
        Tint(HitPointsText, color);
        Tint(UnitIcon, color);
        Tint(DefensiveStanceIconBkg, color);
        // Dim scales the opacity too. With the default factor of 0.33, a red of 0.9 becomes 0.297
        // and an opacity of 0.8 becomes 0.264. The background and the fill get their own opacity
        // back below; the stance icon keeps the lowered one.
        var dimmed = Dim(_myColor);
        UnitBkgImage.Color = isAvailable ? _myColor : dimmed with { A = GroundAlpha };
        Tint(DefensiveStanceIcon, isAvailable ? _myColor : dimmed);
        Tint(_hitPointsFill, (isAvailable ? _myColor : Dim(_myColor)) with { A = 1 });
        if (UnitIconOutline.Exists())
            UnitIconOutline.SceneObject.SetActive(isAvailable);
        UpdateDefensiveStanceIndicator();
    }

    /// <summary>Only what can be done now. Things to do here come before a new rank.</summary>
    protected void UpdateLevelUp()
    {
        // Has to be asked again whenever one of the other popups opens or closes, since
        // HasSomethingToDoHere reads their state.
        if (LevelUpPopupContainer.Exists() && TargetUnit.Exists())
            LevelUpPopupContainer.SceneObject.SetActive(TargetUnit.IsReadyToLevelUp() && TargetUnit.UnitState.Relation == EntityRelation.Owned && IsLocal && !HasSomethingToDoHere);
    }

    protected static void Tint(Graphic? graphic, Color color)
    {
        if (graphic.Exists())
            graphic.Color = color;
    }

    /// <summary>
    /// Without an icon parent the argument is not evaluated either, so the unit is not touched.
    /// </summary>
    private void UpdateDefensiveStanceIndicator() => DefensiveStanceIconParent.OrNull()?.SetActive(TargetUnit!.DefensiveStanceActive);

    private void SetOffset(float height) => OffsetContainer.LocalPosition = OffsetContainer.LocalPosition with { Y = height };
    private Color Dim(Color color) => new(color.R * ActionNotAvailableBkgColorMult, color.G * ActionNotAvailableBkgColorMult, color.B * ActionNotAvailableBkgColorMult, color.A * ActionNotAvailableBkgColorMult);

    private void SetHP(int hitPoints)
    {
        if (HitPointsText.Exists())
            HitPointsText.Value = hitPoints.ToString();
        ShowBar(hitPoints, loss: 0);
    }

    private void ShowBar(int hitPoints, int loss)
    {
        // The two images work as a pair; if one is missing, neither is changed.
        if (!_hitPointsFill.Exists() || !_hitPointsLoss.Exists())
            return;
        // At least 1, so a maximum of 0 cannot divide by zero; being a float, it also keeps the
        // fractions.
        var full = Math.Max(1f, TargetUnit!.BaseData.MaxHitPoints);
        // With 30 of 100 hit points and a loss of 10, the fill ends at 0.2 and the image behind it
        // at 0.3, so the strip between them shows the loss.
        _hitPointsFill.FillAmount = Math.Max(0, hitPoints - loss) / full;
        _hitPointsLoss.FillAmount = loss > 0 ? hitPoints / full : 0;
    }

    private void UpdateColor()
    {
        // Without an owner the last colour stays.
        if (TargetUnit.OrNull()?.GetOwnerPlayer() is not { } owner)
            return;
        _myColor = owner.BaseData.Color with { A = GroundAlpha };
        SetColor(_myColor);
    }

    /// <summary>Whoever boards or leaves a boat has his own plate, so an empty one needs none.</summary>
    private void SetIcon(ABaseUnit unit)
    {
        // Units without a room for passengers never have their plate switched here.
        if (Room is { } room)
            _plate.SceneObject.SetActive(room.Count > 0);
        if (UnitIcon.Exists())
            UnitIcon.Sprite = unit.GetCrewOrSelf().BaseData.SmallIcon;
    }

    private void SetLevel(int level)
    {
        // Compared before _level is overwritten. UpdateAll passes the same level again and again,
        // and only a higher one plays the effect. At level 2 the images 0 and 1 are lit.
        var hasRisen = level > _level;
        _level = level;
        for (var i = 0; i < UpgradedRanksImages.Count; i++)
            UpgradedRanksImages[i].SceneObject.SetActive(level > i);
        if (hasRisen && LevelUpFx.Exists())
            LevelUpFx.Play();
    }

    private void UpdateShape()
    {
        // Plates of the local player keep their authored shape, as do those without an owner.
        if (EnemyUnitFrame.Length == 0 || TargetUnit!.GetOwnerPlayer() is not { IsLocalPlayer: false } owner)
            return;
        // Player 2 gets shape 0 and player 3 shape 1; the remainder starts over when there are
        // more rivals than shapes, so with three shapes player 5 gets 0 again. The same index
        // reads EnemyUnitBkg, which therefore must be at least as long as EnemyUnitFrame.
        var rival = Math.Max(owner.PlayerNumber - 2, 0) % EnemyUnitFrame.Length;
        if (IconBkg.Exists())
            IconBkg.Sprite = EnemyUnitFrame[rival];
        if (UnitIconOutline is Image outline)
            outline.Sprite = EnemyUnitFrame[rival];
        UnitBkgImage.Sprite = EnemyUnitBkg[rival];
    }

    private void UpdateDamageDisplay()
    {
        // Cleared first, so a forecast vanishes as soon as the unit is no longer marked.
        Damage.SceneObject.SetActive(false);
        ShowBar(TargetUnit!.BaseData.HitPoints, loss: 0);
        if (TargetUnit.UnitState is not UnitStateMarkedAsReachableEnemy state)
            return;
        // A marked unit on the same side is a target for healing, so the relation is asked before
        // the attack data.
        if (state.Relation is EntityRelation.Owned or EntityRelation.Friendly)
            ForecastHealing(state.AttackerUnit);
        else if (state is HexUnitStateMarkedAsReachableEnemy target)
            ForecastAttack(target.AttackData);
    }

    private void ForecastHealing(ABaseUnit healer)
    {
        if (!healer.Exists() || healer.BaseData is not AHexUnitData data)
            return;
        // The list is borrowed from a pool and given back at the end of the method, so it must not
        // be kept.
        using var boosts = TempPriorityList<UnitHealBoostEffect>.GetList();
        data.EffectContainerGroup.GetFilteredEffects(boosts);
        if (boosts.Count == 0)
            return;
        var amount = boosts.Sum(boost => boost.GetHealAmount(TargetUnit!));
        // Only what is missing can be healed: boosts of 15 on a unit with 92 of 100 show +8.
        Forecast($"+{Math.Min(amount, TargetUnit!.BaseData.MaxHitPoints - TargetUnit.BaseData.HitPoints)}", HealColor);
    }

    private void ForecastAttack(AttackData attack)
    {
        Forecast($"-{attack.TotalDamage}", DamageColor);
        // The text names the full damage, the bar only what is there to lose: 50 damage on 30 hit
        // points reads -50 and empties the fill.
        ShowBar(TargetUnit!.BaseData.HitPoints, Math.Min(attack.TotalDamage, TargetUnit.BaseData.HitPoints));
    }

    private void Forecast(string text, Color color)
    {
        Damage.Color = color;
        Damage.SceneObject.SetActive(true);
        DamagePointsText.Value = text;
    }

    private void UpdateCanDiscoverInteractableMapObject() =>
        SetCanDiscoverInteractableMapObject(TargetUnit.OrNull()?.BaseData is IAbleToDiscoverInteractibleObject { CanDiscoverInteractibleNow: true } && IsLocal && !TargetUnit!.IsMoving);

    private void SetCanDiscoverInteractableMapObject(bool state)
    {
        // The popup is switched before UpdateLevelUp, which reads its new state.
        InteractableMapObjectPopupContainer.SceneObject.SetActive(state);
        UpdateLevelUp();
    }

    private StatChangeOnMapUIController? TakeNumber(UnitAttributeEnum stat)
    {
        // Changes of hit points rise from their text, others from the unit's icon; if that part is
        // not set, from the plate itself.
        var origin = stat == UnitAttributeEnum.Hitpoints ? HitPointsText as Component : UnitIcon;
        // Null when the pools or the wanted pool are missing; callers then show nothing.
        if (Take(MapUIController.HPChangePrefabID) is not { } number)
            return null;
        number.Transform.Position = (origin ?? this).Transform.Position;
        var controller = number.Require<StatChangeOnMapUIController>();
        controller.Animate();
        return controller;
    }

    private static CombatSignMapUIController? TakeSign() => Take(MapUIController.CombatSignPrefabID)?.Require<CombatSignMapUIController>();
    private static SceneObject? Take(string pool) => AGame.TryGetService(out SceneObjectPools? pools) ? pools.GetPool(pool)?.TakeOut() : null;
}
