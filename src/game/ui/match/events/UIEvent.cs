namespace UI.LevelUI;

/// <summary>Something in the interface of a match was pressed, or must act as if it were.</summary>
public readonly record struct UIEvent(string ID) : IEvent
{
    public const string ResearchTreeBtnClicked = "_ResearchBtnClick";
    public const string DeselectMapObjectBtnClicked = "_DeselectMOBtnClick";

    public static UIEvent ResearchTreeBtnClickedEvent => new(ResearchTreeBtnClicked);
    public static UIEvent DeselectMapObjectBtnEvent => new(DeselectMapObjectBtnClicked);
}

/// <summary>A button of a panel was pressed; the click is seen there.</summary>
/// <param name="Pos">In the world of the interface.</param>
public readonly record struct ButtonClicked(Vector3 Pos) : IEvent;
