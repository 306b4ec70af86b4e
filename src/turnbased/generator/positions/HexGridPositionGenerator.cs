/*
 * Computes where each hex cell lies on the plane used for sampling noise. UpdateScaling derives
 * the step between columns and between rows from the scaling mode, map size, scale and radii, and
 * then the shift of odd columns; GetPosition2D only combines these stored values with the offset.
 * A setter must therefore rerun whatever depends on the value it changes.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

/// <summary>Lays the cells out as hexagons, odd columns shifted by half a cell.</summary>
public sealed class HexGridPositionGenerator : APositionGenerator
{
    public enum ScalingMode
    {
        /// <summary>The longer side of the map is as long as the scale.</summary>
        FitIn1x1Resolution,
        /// <summary>The shorter side of the map is as long as the scale.</summary>
        ClampSmallerSizeAt1,
        /// <summary>A cell has its own size, whatever the size of the map.</summary>
        CustomInnerRadius,
        CustomOuterRadius,
    }

    private MapTypeSettings _settings;
    private Vector2 _offset;
    private Vector2 _mapScale;
    /// <summary>
    /// Half a step, added to odd columns only. It goes stale when the steps or the grid type
    /// change.
    /// </summary>
    private float _variantOffset;

    /// <summary>
    /// With a custom radius mode both steps are zero until a radius is set, since the radii start
    /// at zero.
    /// </summary>
    public HexGridPositionGenerator(MapTypeSettings settings, ScalingMode scalingMode, Vector2 mapScale, Vector2 offset) : this(settings, mapScale, offset)
    {
        MapScalingMode = scalingMode;
        UpdateScaling();
    }

    /// <summary>For a size of the cells that is set next.</summary>
    public HexGridPositionGenerator(MapTypeSettings settings, Vector2 mapScale, Vector2 offset) => (_settings, _mapScale, _offset) = (settings, mapScale, offset);

    public override MapTypeSettings Settings => _settings;
    public override Vector2 Offset => _offset;
    public override Vector2 MapScale => _mapScale;
    public ScalingMode MapScalingMode { get; private set; }
    public float InnerRadius { get; private set; }
    public float OuterRadius { get; private set; }

    /// <summary>From one column to the next.</summary>
    public float DeltaX { get; private set; }
    /// <summary>From one row to the next.</summary>
    public float DeltaY { get; private set; }

    /// <summary>
    /// x &amp; 1 is 1 in odd columns. With no offset, DeltaY 0.1 and odd_q, column 3, row 2 gives z
    /// = 0.2 - 0.05 = 0.15, while column 2 gives 0.2.
    /// </summary>
    public override Vector3 GetPosition2D(int x, int y) => new(_offset.X + DeltaX * x, 0, _offset.Y + DeltaY * y + _variantOffset * (x & 1));

    public override void ChangeSettings(MapTypeSettings settings)
    {
        _settings = settings;
        UpdateScaling();
    }

    public void SetScalingMode(ScalingMode mode)
    {
        MapScalingMode = mode;
        UpdateScaling();
    }

    public void SetScalingModeToCustomInnerRadius(float radius)
    {
        (InnerRadius, OuterRadius) = (radius, HexSize.InnerToOuterRadius(radius));
        // Comes after the radii, because this call computes the steps from them.
        SetScalingMode(ScalingMode.CustomInnerRadius);
    }

    public void SetScalingModeToCustomOuterRadius(float radius)
    {
        (InnerRadius, OuterRadius) = (HexSize.OuterToInnerRadius(radius), radius);
        SetScalingMode(ScalingMode.CustomOuterRadius);
    }

    public void SetMapScale(Vector2 scale)
    {
        _mapScale = scale;
        UpdateScaling();
    }

    /// <summary>
    /// The steps do not depend on the grid type, so only the shift is computed again.
    /// </summary>
    public void SetHexGridType(HexGridType type)
    {
        _settings.HexGridType = type;
        UpdateVariantOffset();
    }

    public void SetOffset(Vector2 offset) => _offset = offset;

    public override HexGridPositionGenerator GetCopy() => (HexGridPositionGenerator)MemberwiseClone();

    /// <summary>
    /// For 40 by 20 cells at scale 1, FitIn1x1Resolution gives steps of 1/40 and
    /// ClampSmallerSizeAt1 steps of 1/20, which makes the long side 2 long. With custom radii the
    /// map size plays no part: an outer radius of 2 sets columns 3 apart, an inner radius of 1 sets
    /// rows 2 apart.
    /// </summary>
    private void UpdateScaling()
    {
        var size = _settings.Size;
        (DeltaX, DeltaY) = MapScalingMode switch
        {
            ScalingMode.FitIn1x1Resolution => SharesOf(Math.Max(size.Width, size.Height)),
            ScalingMode.ClampSmallerSizeAt1 => SharesOf(Math.Min(size.Width, size.Height)),
            ScalingMode.CustomInnerRadius or ScalingMode.CustomOuterRadius => (OuterRadius * 1.5f * _mapScale.X, InnerRadius * 2 * _mapScale.Y),
            _ => throw new ArgumentOutOfRangeException(null, MapScalingMode, "Unknown scaling of a map"),
        };
        // Has to come last, as the shift is half of a step just computed.
        UpdateVariantOffset();

        (float, float) SharesOf(int cells) => (_mapScale.X * (1f / cells), 1f / cells * _mapScale.Y);
    }

    private void UpdateVariantOffset() => _variantOffset = _settings.HexGridType switch
    {
        HexGridType.even_q => 0.5f * DeltaY,
        HexGridType.odd_q => -0.5f * DeltaY,
        HexGridType.even_r => -0.5f * DeltaX,
        HexGridType.odd_r => 0.5f * DeltaX,
        _ => throw new ArgumentOutOfRangeException(null, _settings.HexGridType, "Unknown grid of hexagons"),
    };
}
