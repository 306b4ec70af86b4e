using System.Text;
using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

/// <summary>A task about two things, such as a city and the unit that it could train. Whoever makes it says what it does.</summary>
/// <param name="IsValidCheck">Without one it is always valid.</param>
public sealed record AIMapEntityTask<T1, T2>(CurrencyAmountInt[]? Cost, T1 MapEntity1, T2 MapEntity2, int Importance, bool HasPriority, object? Params,
    Func<AIMapEntityTask<T1, T2>, AGameStateController, bool>? IsValidCheck,
    Func<AIMapEntityTask<T1, T2>, AGameStateController, IEnumerator> ExecuteCallback) : IMapEntityPurchaseAITask<T1>
{
    public T1 MapEntity => MapEntity1;

    public bool IsValid(AGameStateController gameStateController) => IsValidCheck?.Invoke(this, gameStateController) ?? true;
    public IEnumerator Execute(AGameStateController gameStateController) => ExecuteCallback(this, gameStateController);

    public void PrintInfo(StringBuilder stringBuilder) =>
        stringBuilder.Append($"Entity {MapEntity1?.GetType().Name}:{(MapEntity2 as TechnologyPreset)?.AssetName}:Importance{{{Importance}}}");
}

/// <summary>A task about one thing.</summary>
public sealed record AIMapEntityTask<T>(CurrencyAmountInt[]? Cost, T MapEntity, int Importance, bool HasPriority, object? Params,
    Func<AIMapEntityTask<T>, AGameStateController, bool>? IsValidCheck,
    Func<AIMapEntityTask<T>, AGameStateController, IEnumerator> ExecuteCallback) : IMapEntityPurchaseAITask<T>
{
    public bool IsValid(AGameStateController gameStateController) => IsValidCheck?.Invoke(this, gameStateController) ?? true;
    public IEnumerator Execute(AGameStateController gameStateController) => ExecuteCallback(this, gameStateController);
    public void PrintInfo(StringBuilder stringBuilder) { }
}
