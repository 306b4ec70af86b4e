/*
 * Compiles the shader text for a key, finds its uniforms and sends them their values. The
 * constructor looks up the fixed names of the pass and the item, and reads the material's uniforms
 * out of the text itself. Use must come before SetPass, SetItem and SetValues, since uniforms go
 * to whichever program is enabled. A program keeps its uniforms between draws, so pass values and
 * material numbers are sent again only when they change.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Engine.Hosting;
using Engine.Rendering;
using Rlgl = Raylib_cs.Rlgl;
using ShaderUniformDataType = Raylib_cs.ShaderUniformDataType;

namespace Engine.Backend;

/// <summary>
/// A compiled program. Its text tells what it wants: uniforms that begin with "_" are values of the material, the others
/// come from the pass.
/// </summary>
internal sealed unsafe partial class GpuProgram
{
    /// <summary>
    /// One float or vector uniform of the material, with the value the card already holds. It is a
    /// class so that SetValues can update Sent in place.
    /// </summary>
    private sealed class Number
    {
        public int Name, Location;
        public ShaderUniformDataType Type;
        /// <summary>
        /// NaN equals nothing, not even itself, so the first value is sent whatever it is.
        /// </summary>
        public Vector4 Fallback, Sent = new(float.NaN);
    }

    private readonly record struct Picture(int Name, int Unit);

    private readonly uint _id;
    private readonly List<Number> _numbers = [];
    private readonly List<Picture> _pictures = [];
    private readonly int _toWorld, _toScreen, _joints, _clipArea, _toSun, _sun, _sky, _ground, _clouds, _toShadowMap, _viewport, _time;
    /// <summary>
    /// The pass whose values this program holds. Each program keeps its own, because one that sat
    /// out a pass still has older values.
    /// </summary>
    private int _passNumber = -1;

    public GpuProgram(ProgramKey key)
    {
        var (vertex, fragment) = ProgramSource.Read(key);
        // Compared by reference below, so a new warning counts even if its words repeat the last
        // one.
        var warning = WindowLog.LastWarning;
        _id = Compile(vertex, fragment);
        // rlgl can put its own default stage in place of one that fails, and then the id alone
        // does not show the failure. A fresh warning about shaders does.
        if (_id == Rlgl.GetShaderIdDefault() || (!ReferenceEquals(warning, WindowLog.LastWarning) && WindowLog.LastWarning.StartsWith("SHADER", StringComparison.Ordinal)))
            throw new InvalidOperationException($"The shader for {key} does not compile: {WindowLog.LastWarning}");
        // SetUnit sends uniforms during the search below, so the program has to be enabled
        // already.
        Rlgl.EnableShader(_id);
        foreach (Match match in Declaration().Matches(vertex + fragment))
            Add(match.Groups[1].Value, match.Groups[2].Value);
        _toWorld = Find("ToWorld");
        _toScreen = Find("ToScreen");
        _joints = Find("Joints");
        _clipArea = Find("ClipArea");
        _toSun = Find("ToSun");
        _sun = Find("SunColor");
        _sky = Find("SkyColor");
        _ground = Find("GroundColor");
        _clouds = Find("Clouds");
        _toShadowMap = Find("ToShadowMap");
        _viewport = Find("Viewport");
        _time = Find("Time");
        SetUnit("ShadowMap", GpuTextures.ShadowMapUnit);
        SetUnit("Behind", GpuTextures.BehindUnit);
    }

    public void Use() => Rlgl.EnableShader(_id);

    /// <summary>Values that stay the same through a pass.</summary>
    public void SetPass(DrawPass pass, in Matrix4x4 toScreen, int passNumber)
    {
        // Callers must give each pass a new number; with a repeated one the old light, viewport
        // and time would stay.
        if (_passNumber == passNumber)
            return;
        _passNumber = passNumber;
        Set(_toScreen, toScreen);
        Set(_toSun, new Vector4(pass.Light.ToSun, 0), ShaderUniformDataType.Vec3);
        Set(_sun, pass.Light.Sun.ToVector(), ShaderUniformDataType.Vec3);
        Set(_sky, pass.Light.Sky.ToVector(), ShaderUniformDataType.Vec3);
        Set(_ground, pass.Light.Ground.ToVector(), ShaderUniformDataType.Vec3);
        Set(_clouds, new Vector4(pass.Light.Clouds), ShaderUniformDataType.Float);
        Set(_toShadowMap, pass.Light.ToShadowMap);
        Set(_viewport, new Vector4(pass.Viewport.X, pass.Viewport.Y, pass.Viewport.Width, pass.Viewport.Height), ShaderUniformDataType.Vec4);
        Set(_time, new Vector4(Clock.Time), ShaderUniformDataType.Float);
    }

    public void SetItem(in DrawItem item)
    {
        Set(_toWorld, item.World);
        // Find gives -1 for a uniform the program does not have, and then the joints are not sent.
        if (item.Joints != null && _joints >= 0)
            fixed (Matrix4x4* joints = item.Joints)
                Rlgl.SetUniformMatrices(_joints, joints, item.Joints.Length);
        // The shader gets two corners instead of a size: a clip at (10, 20) of 100 x 50 becomes
        // (10, 20, 110, 70).
        if (item.Clip is { } clip)
            Set(_clipArea, new Vector4(clip.X, clip.Y, clip.X + clip.Width, clip.Y + clip.Height), ShaderUniformDataType.Vec4);
    }

    /// <summary>The values of one renderer go before those of its material.</summary>
    public void SetValues(Material material, PropertyBlock? own, GpuTextures textures)
    {
        foreach (var number in _numbers)
        {
            // The renderer's own value wins, then the material's, then the fallback, so a value
            // that is taken away goes back to its default and does not linger from the last draw.
            if ((own == null || !own.Values.TryGet(number.Name, out var value)) && !material.Values.TryGet(number.Name, out value))
                value = number.Fallback;
            if (value == number.Sent)
                continue;
            Set(number.Location, value, number.Type);
            number.Sent = value;
        }
        // Texture units are shared by all programs, so no record is kept here as for numbers:
        // another program may have bound something else since.
        foreach (var picture in _pictures)
        {
            if (own == null || !own.Values.TryGetTexture(picture.Name, out var texture))
                material.Values.TryGetTexture(picture.Name, out texture);
            textures.Bind(picture.Unit, texture);
        }
    }

    /// <summary>
    /// Unlike a GpuObject this has no finalizer, so the program stays on the card until its owner
    /// calls this.
    /// </summary>
    public void Dispose() => Rlgl.UnloadShaderProgram(_id);

    /// <summary>
    /// Finds "uniform vec4 _Color;" as vec4 and _Color. Names without the underscore, and arrays,
    /// do not match.
    /// </summary>
    [GeneratedRegex(@"^\s*uniform\s+(\w+)\s+(_\w+)\s*;", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    private static uint Compile(string vertex, string fragment)
    {
        // The library reads each text up to a zero byte, which C# strings do not bring along.
        fixed (byte* vertexText = Encoding.UTF8.GetBytes(vertex + "\0"), fragmentText = Encoding.UTF8.GetBytes(fragment + "\0"))
            return Rlgl.LoadShaderCode((sbyte*)vertexText, (sbyte*)fragmentText);
    }

    private void Add(string type, string name)
    {
        // The driver drops uniforms that do not affect the result. They are skipped before the
        // type is checked, so an unsupported type throws only if it is used.
        var location = Find(name);
        if (location < 0)
            return;
        if (type == "sampler2D")
        {
            // Units are dealt out from 0 in the order of the text. The sampler is told its unit
            // once, here; SetValues then only binds pictures to it.
            var unit = _pictures.Count;
            SetUnit(name, unit);
            _pictures.Add(new Picture(NameId.Of(name), unit));
            return;
        }
        // "_MainTex_Area" is looked up under the area key of "_MainTex". Areas fall back to (0, 0,
        // 1, 1), _Color to ones and the rest to zeros.
        var isArea = name.EndsWith("_Area", StringComparison.Ordinal);
        _numbers.Add(new Number
        {
            Name = isArea ? Material.AreaOf(name[..^"_Area".Length]) : NameId.Of(name),
            Location = location,
            Fallback = isArea ? new Vector4(0, 0, 1, 1) : name == "_Color" ? Vector4.One : default,
            Type = type switch
            {
                "float" => ShaderUniformDataType.Float,
                "vec2" => ShaderUniformDataType.Vec2,
                "vec3" => ShaderUniformDataType.Vec3,
                "vec4" => ShaderUniformDataType.Vec4,
                _ => throw new NotSupportedException($"Shaders cannot take the {type} '{name}' from a material."),
            },
        });
    }

    private void SetUnit(string name, int unit)
    {
        var location = Find(name);
        if (location >= 0)
            Rlgl.SetUniform(location, &unit, (int)ShaderUniformDataType.Int, 1);
    }

    private int Find(string name)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0"))
            return Rlgl.GetLocationUniform(_id, (sbyte*)text);
    }

    private static void Set(int location, in Matrix4x4 value)
    {
        if (location >= 0)
            Rlgl.SetUniformMatrix(location, value);
    }

    /// <summary>
    /// Every value travels as four floats, of which the card reads as many as the type names: Vec3
    /// takes X, Y and Z, Float only X.
    /// </summary>
    private static void Set(int location, Vector4 value, ShaderUniformDataType type)
    {
        if (location >= 0)
            Rlgl.SetUniform(location, &value, (int)type, 1);
    }
}
