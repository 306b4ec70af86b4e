using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>The number of researches that the player before the screen could buy now, told at the start of its turns and whenever it changes.</summary>
public readonly record struct AvailableResearchChangedEvent(int AvailableResearchCount) : IEvent;

/// <summary>Counts, during the turns of the local player, the researches that it could buy. Stands beside the controller of the turns.</summary>
[Requires(typeof(AGameStateController))]
public class AvailableResearchManager : Component
{
    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController _gameStateController = null!;
    private Wallet? _wallet;

    /// <summary>As it was last told; 0 in the turns of others.</summary>
    public int AvailableResearchCount { get; private set; }

    /// <summary>For the player whose turn it is.</summary>
    /// <param name="forceUpdate">Tells the number even if it is the same.</param>
    public int UpdateAvailableResearch(bool forceUpdate) => UpdateAvailableResearch(_gameStateController.World.CurrentPlayer!, forceUpdate);

    /// <param name="owner">A player or something that belongs to one.</param>
    public virtual int UpdateAvailableResearch(IOwnerEntity owner, bool forceUpdate)
    {
        var player = owner.GetOwnerPlayerOrSelf<ATechPlayer>()!;
        var tree = player.ResearchTree;
        var count = tree.ResearchItems.Count(research =>
            research is { IsAvailable: true, IsUnlocked: false } && player.Wallet.HasEnoughCurrency(tree.GetResearchCost(research, player)));
        if (count != AvailableResearchCount || forceUpdate)
        {
            AvailableResearchCount = count;
            _gameStateController.MapEventAggregator?.Trigger(new AvailableResearchChangedEvent(count));
        }
        return count;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _gameStateController = Require<AGameStateController>();
        _gameStateController.OnNextTurnStarted += HandleNextTurnStarted;
    }

    protected override void WhenDestroyed()
    {
        Unregister();
        _gameStateController.OnNextTurnStarted -= HandleNextTurnStarted;
        base.WhenDestroyed();
    }

    private void HandleNextTurnStarted(int playerNumber)
    {
        Unregister();
        if (_gameStateController.World.GetPlayerByItsNumber(playerNumber) is { IsLocalPlayer: true } player)
            Register(player);
    }

    private void Register(ABasePlayer player)
    {
        _wallet = player.Wallet;
        _wallet.SignalOnCurrencyChange.AddListener(HandleCurrencyChange);
        _subscriptions.Add<ResearchUnlockedEvent>(_gameStateController.MapEventAggregator, HandleResearchUnlocked);
        UpdateAvailableResearch(forceUpdate: true);
    }

    private void Unregister()
    {
        if (_wallet == null)
            return;
        _wallet.SignalOnCurrencyChange.RemoveListener(HandleCurrencyChange);
        _wallet = null;
        _subscriptions.End();
        AvailableResearchCount = 0;
    }

    private void HandleCurrencyChange(ACurrencyPocket pocket, object change) => UpdateAvailableResearch(forceUpdate: false);
    private void HandleResearchUnlocked(ResearchUnlockedEvent unlocked) => UpdateAvailableResearch(forceUpdate: false);
}
