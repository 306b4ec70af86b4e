using Engine.Rendering;
using Wendamar.Framework.Core;

namespace Wendamar.Framework.Visuals;

/// <summary>Plays sprites one after another on the element on its object.</summary>
public sealed class SpriteSheet : UpdateInEditorCore
{
    [Authored] public Sprite[] m_Sprites = [];
    /// <summary>Sprites in a second.</summary>
    [Authored] public int _Fps = 30;
    [Authored] public bool _Loop = true;
    /// <summary>Shows nothing after the last.</summary>
    [Authored] public bool _EndFrameDisable;
    /// <summary>Switches its object off after the last.</summary>
    [Authored] public bool _EndFrameSetActiveFalse;
    /// <summary>Below 0 a random one.</summary>
    [Authored] public int _StartFrame;
    /// <summary>Starts over whenever it is enabled.</summary>
    [Authored] public bool AutoStart = true;

    private RendererWrapper? _element;
    private float _time;
    private int _shown = -1;
    private bool _isCompleted;

    private RendererWrapper Element => _element ??= new RendererWrapper(SceneObject);

    public void GotoAndPlay(int frame)
    {
        _isCompleted = false;
        _time = frame;
        SetExactFrame(frame);
    }

    public void GotoAndPlayRandom() => GotoAndPlay(GlobalRandom.Range(0, m_Sprites.Length));

    /// <summary>An index that is not there changes nothing.</summary>
    public void SetExactFrame(int index)
    {
        if (index < 0 || index >= m_Sprites.Length)
            return;
        _shown = index;
        Element.SetSprite(m_Sprites[index]);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (AutoStart && _StartFrame < 0)
            GotoAndPlayRandom();
        else if (AutoStart || _shown < 0)
            GotoAndPlay(_StartFrame);
    }

    protected override void OnUpdate()
    {
        if (_isCompleted || m_Sprites.Length == 0)
            return;
        _time += GetDeltaTime() * _Fps;
        if (_time >= m_Sprites.Length && _Loop)
            _time = 0;
        var frame = (int)_time;
        if (frame >= m_Sprites.Length)
        {
            frame = m_Sprites.Length - 1;
            _isCompleted = true;
            if (_EndFrameSetActiveFalse)
                SceneObject.SetActive(false);
            if (_EndFrameDisable)
            {
                Element.SetSprite(null);
                return;
            }
        }
        if (frame != _shown)
            SetExactFrame(frame);
    }
}
