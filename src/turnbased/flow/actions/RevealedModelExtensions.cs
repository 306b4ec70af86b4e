namespace Tavu.TurnBasedGame.Map.GameActions;

internal static class RevealedModelExtensions
{
    /// <summary>The model of an entity that stands on a cell without fog.</summary>
    public static bool TryGetModelOnRevealedCell(this IVisualMapEntity? entity, [NotNullWhen(true)] out Transform? model)
    {
        model = null;
        return entity is { ContainerLocation: ABaseCell { IsRevealed: true } } && entity.TryGetModelTransform(out model);
    }
}
