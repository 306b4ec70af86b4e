using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Map.World;

/// <summary>A kind of unit of this game, with its abilities.</summary>
public class HexUnitPreset : BaseUnitPreset, IHasReadonlyEffectContainer, IUnitWithLvlUpBonusesPreset
{
    private readonly EffectContainer _abilitiesEffectContainer = new();

    /// <summary>What its player may choose from when its rank rises.</summary>
    [Authored] private HexUnitLvlUpBonusesPreset? lvlUpBonuses;
    [Authored] public bool CapableOfCityCapture;
    [Authored] public List<ABaseHexUnitAbilityPreset> Abilities = [];
    /// <summary>Seen where it hits.</summary>
    [Authored] public HitParticleType HitType;
    /// <summary>Tells in the interface that it gathers outside of cities.</summary>
    [Authored, Term] public string GatherResourcesTerm = "";
    [Authored] public AnimatorSetup? DefaultAnimator;

    /// <summary>Marks units that it can help with pictures of its own.</summary>
    [Authored] public bool OverrideBoostSelector;
    [Authored] public Texture? BoostSelector;
    [Authored] public Texture? BoostIcon;

    public bool CanAttackAfterMoving { get; private set; }
    public bool CanGatherResourcesOutsideOfCity { get; private set; }

    /// <summary>The effects of its abilities, which all its units share. They never run out.</summary>
    public IReadonlyEffectContainer GetEffectContainer => _abilitiesEffectContainer;

    public bool TryGetLvlUpBonuses(int level, [NotNullWhen(true)] out List<AIngameRewardWIcon>? bonuses)
    {
        bonuses = null;
        return lvlUpBonuses.OrNull()?.TryGetLvlUpBonuses(level, out bonuses) ?? false;
    }

    public bool HasBonusesForLevel(int level) => lvlUpBonuses.OrNull()?.HasBonusesForLevel(level) ?? false;

    public override List<I2UniversalTranslation>? GetAdditionalInfo(List<I2UniversalTranslation>? additionalInfo)
    {
        if (CanGatherResourcesOutsideOfCity)
            (additionalInfo ??= new(1)).Add(new I2UniversalTranslation(GatherResourcesTerm));
        return additionalInfo;
    }

    public override BaseUnitPersistentData CreatePersistentData(int entityID) => new HexUnitPersistentData(entityID) { UnitPreset = this };

    /// <summary>Takes over what the abilities bring; called again by whoever changes the list.</summary>
    public void OnAbilitiesChanged()
    {
        _abilitiesEffectContainer.Effects?.Clear();
        CanAttackAfterMoving = Abilities.Exists(ability => ability is AttackAfterMovingAbilityPreset);
        CanGatherResourcesOutsideOfCity = Abilities.Exists(ability => ability is GatherResourcesAbilityPreset);
        foreach (var ability in Abilities)
            if (ability is EffectHexUnitAbilityPreset { Effect: { } effect })
                _abilitiesEffectContainer.AddEffect(effect, dispatchChangeEvent: false);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        OnAbilitiesChanged();
    }
}

public enum HitParticleType { Classic, Ranged, Explosion, Critical }
