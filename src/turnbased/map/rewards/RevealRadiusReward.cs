namespace Tavu.TurnBasedGame.Map;

/// <summary>Shows the land around the place from which it comes.</summary>
public sealed class RevealRadiusReward : AIngameRewardWIcon
{
    /// <summary>In cells.</summary>
    [Authored] private int _RevealRadius = 2;
    /// <summary>A unit on the place sees further by its own view.</summary>
    [Authored] private bool _AddRadiusToUnitVisionRadius;

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        if (sourceEntity?.ContainerLocation is not ABaseCell cell)
        {
            Debug.LogError($"[{this}] Trying to reveal map from sourceEntity {sourceEntity} that is not on ABaseCell");
            return;
        }
        var radius = _RevealRadius;
        if (_AddRadiusToUnitVisionRadius && cell.Units is { Count: > 0 } units)
            radius += units[0].BaseData.BaseViewDistance;
        MapEvents.Raise(new RevealCellsInCellRadiusEvent(cell, radius, player.PlayerNumber, AddScore: player.IsLocalPlayer,
            AnimateCameraAndPlaySound: false, AnimateBack: true, Duration: 0.5f, ScaleMultiplication: 2));
    }
}
