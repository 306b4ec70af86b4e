using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Colours the model of a unit or city: its owner's colour, short flashes, and a shade over units that are done. Enabled while it flashes.</summary>
public sealed class HexUnitColor : Component
{
    private const string FlagTag = "Flag";
    private const float FlashSpeed = 5.5f;

    private static readonly Color Black = new(0, 0, 0);

    /// <summary>Bodies: they flash and darken in their own colours.</summary>
    [Authored] private Renderer[] colorSkins = [];
    /// <summary>These wear the owner's colour.</summary>
    [Authored] private Renderer[] colorRends = [];
    /// <summary>Not wanted where the model stands in a menu.</summary>
    [Authored] private SceneObject? shadow;

    private readonly PropertyBlock _bodyBlock = new();
    private PropertyBlock? _matBlock;
    private float _flashIntensity;
    private float _changeSign = -1;
    private float _delay;
    private float _dim;

    public void UpdateColor(Color color)
    {
        if (_matBlock == null)
        {
            _matBlock = new PropertyBlock();
            SetFlashColor(Black);
        }
        _matBlock.SetColor("_Color", color);
        Apply();
    }

    /// <param name="direction">-1 fades from the colour, 1 towards it.</param>
    /// <param name="delay">Seconds for which the first picture stands still.</param>
    /// <param name="force">Also while another flash is running.</param>
    public void Flash(Color color, float direction, float delay, bool force)
    {
        if (_matBlock == null || IsEnabled && !force)
            return;
        SetFlashColor(color);
        _flashIntensity = Math.Abs(direction * 0.5f - 0.5f);
        (_changeSign, _delay) = (direction, delay);
        if (delay > 0)
            Apply();
        IsEnabled = true;
    }

    /// <summary>Waits for the end of a flash.</summary>
    /// <param name="dim">0 is the full light, 1 black.</param>
    public void Dim(float dim)
    {
        _dim = dim;
        if (IsEnabled || _matBlock == null)
            return;
        SetFlashColor(Black);
        _flashIntensity = dim;
        Apply();
    }

    /// <summary>Takes what a unit shows: all that has the tag of flags wears the colour, the rest is its body. Nothing changes where that is authored.</summary>
    public void FindUnitRenderers()
    {
        if (colorSkins.Length + colorRends.Length > 0)
            return;
        using var all = TempList<Renderer>.GetList();
        GetAllBelow(all, inactive: true);
        colorRends = [.. all.Where(renderer => renderer.SceneObject.Tag == FlagTag)];
        colorSkins = [.. all.Where(renderer => renderer is MeshRenderer or SkinnedRenderer && renderer.SceneObject.Tag != FlagTag)];
    }

    /// <summary>Takes what a city shows in its owner's colour: its first part and its flags.</summary>
    public void FindCityRenderers()
    {
        if (Transform.ChildCount == 0 || Transform.Child(0).Get<MeshRenderer>() is not { } first)
            return;
        List<Renderer> renderers = [first];
        foreach (var child in Transform.Children)
            if (child.SceneObject.Tag == FlagTag && child.Get<MeshRenderer>() is { } flag)
                renderers.Add(flag);
        colorRends = [.. renderers];
        colorSkins = [];
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        IsEnabled = false;
        if (Transform.Parent?.SceneObject.Name == "PlayerRoot")
            shadow.OrNull()?.SetActive(false);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        _delay = Math.Max(0, _delay - Clock.Delta);
        if (_delay > 0)
            return;
        _flashIntensity = Math.Clamp(_flashIntensity + _changeSign * Clock.Delta * FlashSpeed, 0, 1);
        Apply();
        if (_flashIntensity is not (0 or 1))
            return;
        IsEnabled = false;
        // Back to the shade from before, or a newer one. Those who look alike are drawn at once.
        if (_flashIntensity == 0)
            Dim(_dim);
    }

    private void SetFlashColor(Color color)
    {
        _matBlock!.SetColor("_Flash", color);
        _bodyBlock.SetColor("_Flash", color);
    }

    private void Apply()
    {
        _matBlock!.SetFloat("_FlashTime", _flashIntensity);
        _bodyBlock.SetFloat("_FlashTime", _flashIntensity);
        foreach (var skin in colorSkins)
            skin.WriteValues(_bodyBlock);
        foreach (var renderer in colorRends)
            renderer.WriteValues(_matBlock);
    }
}
