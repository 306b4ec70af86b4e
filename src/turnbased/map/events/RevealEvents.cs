namespace Tavu.TurnBasedGame.Map;

/// <param name="IncludingShadows">The cells around them show dimmed.</param>
/// <param name="Immediate">Without clouds drifting away.</param>
public readonly record struct RevealCellsEvent(IReadOnlyList<ABaseCell> Cells, int ForPlayerNumber, bool IncludingShadows, bool Immediate) : IEvent;

/// <param name="Radius">In cells.</param>
/// <param name="AddScore">For cells that the player has not seen before.</param>
/// <param name="AnimateBack">The camera returns to where it was.</param>
/// <param name="Duration">In seconds.</param>
public readonly record struct RevealCellsInCellRadiusEvent(ABaseCell FromCell, int Radius, int ForPlayerNumber, bool AddScore,
    bool AnimateCameraAndPlaySound, bool AnimateBack, float Duration, float ScaleMultiplication) : IEvent;

public readonly record struct RevealCellsInRadiusEvent(CubeCoordinates CenterHexPosition, int Radius, int ForPlayerNumber) : IEvent;
public readonly record struct RevealCoordinatesEvent(List<CubeCoordinates> Coordinates, int ForPlayerNumber) : IEvent;
