/*
 * Joins a player's saved record with what exists only while the match runs: wallet, relations,
 * movement permissions and owned entities. The numbers, name and brain are read through BaseData,
 * which a subclass supplies and which also serves as the record of owned ids. Initialize has to
 * run before the wallet is used, and until then relations to others are Undefined. Destruction
 * lets go of the entities but leaves the saved ids.
 */
using Tavu.Currency;
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map.Controls;

namespace Tavu.TurnBasedGame.Map;

public abstract class ABasePlayer : AOwnerObject, IPlayer, IUnitSpawner
{
    private Wallet? _wallet;

    public abstract IPlayerPersistentData BaseData { get; }

    /// <summary>Terrain that all its units may enter. Technologies set it again at every load.</summary>
    public TerrainTag AllowUnitMovementMask { get; private set; }

    public override int EntityID => BaseData.EntityID;
    public virtual Wallet Wallet => _wallet!;
    public virtual int PlayerNumber => BaseData.PlayerNumber;
    public virtual int TeamNumber => BaseData.TeamNumber;
    public virtual string? PlayerName => BaseData.PlayerName;
    /// <summary>
    /// A player without a brain counts as not local.
    /// </summary>
    public virtual bool IsLocalPlayer => BaseData.Brain.OrNull()?.IsLocalPlayer ?? false;
    public virtual CameraPreset? LastCameraPreset { get; set; }

    protected IRelationsManager? RelationsManager { get; private set; }
    protected override IOwnerEntityData OwnerEntityData => BaseData;

    public virtual void Initialize(ISaveObjectDirty saveObjectDirty, IReadOnlyList<ABaseCurrencyDefinition> currencyDefinitions, IRelationsManager relationsManager)
    {
        RelationsManager = relationsManager;
        // Reads PlayerNumber and the wallet data from BaseData, so the record must be in place
        // before Initialize.
        _wallet = new Wallet($"Player_{PlayerNumber}", BaseData.PlayerWalletData!, saveObjectDirty, currencyDefinitions);
    }

    public virtual PlayerBrain GetBrainInstance()
    {
        // Initializes a copy, so that the parameters of this player do not end up in the brain
        // that BaseData refers to.
        var brain = Copy(BaseData.Brain!);
        brain.Initialize(BaseData.BrainParams);
        return brain;
    }

    public string GetBrainAnalyticsId() => BaseData.Brain!.AnalyticsId;

    public virtual TerrainTag GetAllowUnitMovementMaskFor(BaseUnitPreset? unitPreset) => AllowUnitMovementMask;
    /// <summary>
    /// Adds to the mask and takes nothing away, so allowing the same terrain twice changes nothing.
    /// </summary>
    public virtual void AllowUnitMovementOn(TerrainTag terrainTag) => AllowUnitMovementMask |= terrainTag;

    /// <summary>
    /// Undefined also when no player stands at the top above the other entity, as with a city that
    /// has no owner.
    /// </summary>
    public override EntityRelation GetRelationTo(IRelatedEntity? other) =>
        RelationsManager != null && other.TryCastRelatedEntityOwnerPlayer(out IPlayer? player)
            ? RelationsManager.GetRelation(this, player)
            : EntityRelation.Undefined;

    public abstract bool CanSpawnUnit();
    public abstract bool CanSpawnUnit(BaseUnitPreset unitPreset);

    protected override void WhenDestroyed()
    {
        // The saved record keeps its ids, since ending the running objects is not a loss of
        // property in the match.
        DeleteOwnerEntity(includingPersistentLayer: false, silently: true);
        RelationsManager = null;
        base.WhenDestroyed();
    }
}
