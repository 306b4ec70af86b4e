using Engine.Ui;

namespace UI.Menu;

/// <summary>Gives a piece of a menu the look of a world.</summary>
public abstract class GameWorldUIElementSetter : Component
{
    public abstract void SetWorld(WorldDefinition world);
}

public sealed class GameWorldImageSetter : GameWorldUIElementSetter
{
    [Authored] private Image targetImage = null!;

    public override void SetWorld(WorldDefinition world) => targetImage.Sprite = world.Image;
}

/// <summary>Each of the texts may be missing.</summary>
public sealed class GameWorldTextSetter : GameWorldUIElementSetter
{
    [Authored] private Text? worldNameText;
    [Authored] private Text? worldIndexText;

    public override void SetWorld(WorldDefinition world)
    {
        worldNameText.OrNull()?.Value = world.NameLocalized;
        worldIndexText.OrNull()?.Value = $"{world.WorldNumber}";
    }
}

/// <summary>Several at once.</summary>
public sealed class GameWorldMultiSetter : GameWorldUIElementSetter
{
    [Authored] private List<GameWorldUIElementSetter> setters = [];

    public override void SetWorld(WorldDefinition world)
    {
        foreach (var setter in setters)
            if (setter != this)
                setter.SetWorld(world);
    }

    /// <summary>Adds those of this object and below it that are not listed yet.</summary>
    public void FindSettersInChildren()
    {
        using var found = TempList<GameWorldUIElementSetter>.GetList();
        GetAllBelow(found, inactive: true);
        setters.AddRange(found.Where(setter => setter != this && !setters.Contains(setter)));
    }
}
