namespace Tavu.CustomUI.DynamicObjectList;

/// <summary>An entry of a list that can be clicked and held. It raises both with itself as the sender.</summary>
public interface IClickableComponent
{
    event EventHandler? OnClicked;
    event EventHandler? OnHold;
}
