using Engine.Rendering;
using Tavu.Render;

namespace Map.Presentation;

/// <summary>
/// The hexagon below a unit: it says that the unit is selected, can be attacked, and what would come of it, or that it can be
/// helped. On the cell of the attacker only the side towards the target is lit.
/// </summary>
public sealed class HexSelectorController : Component
{
    private const float EdgeAngle = 30;
    /// <summary>Headings lie exactly between two pieces of the rim.</summary>
    private const float Tolerance = 0.1f;

    /// <summary>Pictures of the hexagon.</summary>
    [Authored] public Texture? AttackHighlight;
    [Authored] public Texture? PathHighlight;
    [Authored] public Texture? SelectHighlight;
    [Authored] public Texture? DefaultBoostHighlight;
    [Authored] public Texture? ActionSpentHighlight;
    [Authored] public Renderer? HighlightRenderer;
    /// <summary>The kind of attack; "Battle" where the target will strike back.</summary>
    [Authored] public Texture? MeleeAttackImage;
    [Authored] public Texture? RangedAttackImage;
    [Authored] public Texture? MeleeBattleImage;
    [Authored] public Texture? RangedBattleImage;
    [Authored] public Texture? MeleeAttackBackstabImage;
    [Authored] public Texture? RangedAttackBackstabImage;
    /// <summary>The blow will hurt more, or less.</summary>
    [Authored] public Texture? PositiveBonusTex;
    [Authored] public Texture? NegativeBonusTex;
    [Authored] public SceneObject? UnitBonusImage;
    [Authored] public Renderer? BonusIconRenderer;
    [Authored] public SceneObject? AttackImage;
    [Authored] public Renderer? AttackIconRenderer;
    [Authored] public SceneObject? BoostImage;
    [Authored] public Renderer? BoostIconRenderer;
    /// <summary>For helpers without a picture of their own.</summary>
    [Authored] public Texture? DefaultBoostImage;
    [Authored] public SceneObject? KillImage;
    /// <summary>Twelve pieces of 30 degrees, clockwise: the first two make up the northern side.</summary>
    [Authored] public MeshRenderer[] edges = [];

    private PropertyBlock? _attackEdge;
    private PropertyBlock? _boostEdge;

    public enum HighlightType { Attack, Path, Select, Spent }

    public void SetType(HighlightType type)
    {
        ShowHexagon(type switch
        {
            HighlightType.Attack => AttackHighlight,
            HighlightType.Path => PathHighlight,
            HighlightType.Spent => ActionSpentHighlight,
            _ => SelectHighlight,
        });
        ShowSigns(attack: false, boost: false, bonus: false, kill: false);
    }

    /// <param name="unitDamageMult">By how much the blow is stronger than usual.</param>
    public void ShowAttack(Quaternion rotation, bool ranged, bool backStab, bool unitWillCounter, float unitDamageMult, bool willKill)
    {
        ShowHexagon(null);
        SetPicture(AttackIconRenderer, (ranged, backStab, unitWillCounter) switch
        {
            (true, true, _) => RangedAttackBackstabImage,
            (true, _, true) => RangedBattleImage,
            (true, _, _) => RangedAttackImage,
            (_, true, _) => MeleeAttackBackstabImage,
            (_, _, true) => MeleeBattleImage,
            _ => MeleeAttackImage,
        });
        SetPicture(BonusIconRenderer, unitDamageMult > 1 ? PositiveBonusTex : NegativeBonusTex);
        ShowSigns(attack: true, boost: false, bonus: unitDamageMult != 1, kill: willKill);
    }

    /// <summary>Without pictures of its own, the helper has the usual ones.</summary>
    public void ShowBoost(Texture? selector, Texture? icon)
    {
        ShowHexagon(selector.OrNull() ?? DefaultBoostHighlight);
        SetPicture(BoostIconRenderer, icon.OrNull() ?? DefaultBoostImage);
        ShowSigns(attack: false, boost: true, bonus: false, kill: false);
    }

    /// <summary>Lights the side that the rotation looks at.</summary>
    public void SetEdge(Quaternion rotation, bool boost)
    {
        if (HighlightRenderer != null)
            HighlightRenderer.IsEnabled = false;
        ShowSigns(attack: false, boost: false, bonus: false, kill: false);
        if (edges.Length == 0)
            return;
        var first = (int)MathF.Floor((Maths.ToEuler(rotation).Y + Tolerance) / EdgeAngle);
        for (var i = 0; i < 2; i++)
        {
            var edge = edges[(first + i) % edges.Length];
            edge.IsEnabled = true;
            edge.WriteValues(boost ? _boostEdge : _attackEdge);
        }
    }

    /// <summary>Turns a vector about the horizontal axis beside it, until its angle from the top is a multiple of the given one.</summary>
    /// <param name="snapAngle">In degrees.</param>
    public Vector3 SnapTo(Vector3 vector, float snapAngle)
    {
        var length = vector.Length();
        var angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(vector.Y / length, -1, 1)));
        if (angle < snapAngle / 2)
            return Vector3.UnitY * length;
        if (angle > 180 - snapAngle / 2)
            return -Vector3.UnitY * length;
        var turn = MathF.Round(angle / snapAngle) * snapAngle - angle;
        var axis = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, vector));
        return Vector3.Transform(vector, Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(turn)));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (edges.Length == 0)
            return;
        _attackEdge = EdgeOf(new Color(1, 0, 0));
        _boostEdge = EdgeOf(new Color(0, 1, 0));
        HideEdges();
    }

    private PropertyBlock EdgeOf(Color color)
    {
        var values = new PropertyBlock();
        edges[0].ReadValues(values);
        values.SetColor(RendererHelper.DefaultColorPropertyName, color);
        return values;
    }

    /// <param name="picture">Null keeps the one before.</param>
    private void ShowHexagon(Texture? picture)
    {
        HideEdges();
        if (HighlightRenderer != null)
            HighlightRenderer.IsEnabled = true;
        SetPicture(HighlightRenderer, picture);
    }

    private void HideEdges()
    {
        foreach (var edge in edges)
            edge.IsEnabled = false;
    }

    private void ShowSigns(bool attack, bool boost, bool bonus, bool kill)
    {
        AttackImage?.SetActive(attack);
        BoostImage?.SetActive(boost);
        UnitBonusImage?.SetActive(bonus);
        KillImage?.SetActive(kill);
    }

    private static void SetPicture(Renderer? renderer, Texture? picture)
    {
        if (renderer != null && picture != null)
            RendererHelper.SetPerRendererTexture(renderer, picture);
    }
}
