using Ardo.Assets;
using Ardo.Ui;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>The speaker's portrait on one side of the dialogue window.</summary>
public sealed class DialogUnitItem : Component
{
    const float TEX_MOVE_SPEED = 0.3f, HALF = 0.49f, SHAKE = 2, SHAKE_TIME = 0.5f, SWING = 0.06f;
    const string IMAGE_PATH = "bundle/ui/texture/npc/";

    public Node m_objUnit = null!, m_objArrow = null!;
    public Node? m_objBox;
    public TextureWidget m_texImage = null!;
    public DialogUnitEmoticon m_Emoticon = null!;

    /// <summary>Width of the whole picture in pixels; some lines show only one half.</summary>
    public float m_fImageWidth = 512;

    ImagePosition_e m_ePosType = ImagePosition_e.None;
    string m_strMetaName = "";
    bool m_isBox;

    public void Initialize(ImagePosition_e ePosType) => m_ePosType = ePosType;

    public void Release()
    {
        StopRoutines();
        Node.Active = false;
        m_strMetaName = "";
        m_texImage.Texture = null;
    }

    /// <summary>Highlights the speaker, or dims a listener and hides its emoticon. With <paramref name="bBlind"/>, the portrait is black.</summary>
    public void SetFocus(bool bFocus, bool bBlind)
    {
        if (bFocus) Node.Active = true;
        m_objBox?.Active = bFocus && m_isBox;
        m_objArrow.Active = bFocus && !m_isBox;
        if (!bFocus) m_Emoticon.SetDiable();
        m_texImage.Color = bBlind ? Color.Black : bFocus ? Color.White : new(150 / 255f, 150 / 255f, 150 / 255f);
    }

    public void Skip(dialogue_data line)
    {
        StopRoutines();
        UpdateInfo(line);
        m_objUnit.LocalPosition = Vector3.Zero;
    }

    public void ShowMood(dialogue_data line) => m_Emoticon.SetEmoticon(line.Emoticon_pos, line.Emoticon_file_name ?? "");

    /// <summary>Shows the speaker of a line and the emoticon. If another speaker was shown before, the new portrait slides in.</summary>
    public IEnumerator OnSet(dialogue_data line, bool bShake, bool bBlind, bool bEmoticon)
    {
        m_isBox = line.ImagePosition == ImagePosition_e.BOX;
        SetFocus(true, bBlind);
        if (IsChangeUnit(line.Npc_name))
        {
            m_strMetaName = line.Npc_name ?? "";
            if (m_strMetaName.Length > 0 && m_texImage.Texture is not null) yield return OnUpdateMove(bIn: false);
            UpdateInfo(line);
            yield return OnUpdateMove(bIn: true);
        }
        if (bEmoticon) ShowMood(line);
        if (!bShake) yield break;
        UIManager.Instance?.ShakeUI(eUI_TYPE.Dialog, 10, SHAKE_TIME, 0.02f);
        yield return OnUpdateShake();
    }

    public bool IsChangeUnit(string? strName) => string.IsNullOrEmpty(strName) || strName != m_strMetaName;

    public void UpdateInfo(dialogue_data line)
    {
        (float from, float width) = line.Texture_rect switch
        {
            TextureRect_e.LEFT => (0, HALF),
            TextureRect_e.RIGHT => (0.5f, HALF),
            _ => (0f, 1f),
        };
        m_texImage.Texture = RuntimeObjectManager.Instance?.Load<Texture>(IMAGE_PATH + line.FaceImage);
        m_texImage.Flip = line.ImagePosition == ImagePosition_e.RIGHT ? Flip.Horizontally : Flip.Nothing;
        m_texImage.UvRect = m_texImage.UvRect with { X = from, Width = width };
        m_texImage.Width = (int)(width * m_fImageWidth);
        m_texImage.Node.Active = line.ImagePosition != ImagePosition_e.BOX;
    }

    /// <summary>Slides the portrait in from the edge of the screen, or out.</summary>
    IEnumerator OnUpdateMove(bool bIn)
    {
        float outside = m_ePosType switch { ImagePosition_e.LEFT => -m_texImage.Width, ImagePosition_e.RIGHT => m_texImage.Width, _ => 0 };
        (float from, float to) = bIn ? (outside, 0f) : (0f, outside);
        for (float time = 0; time < TEX_MOVE_SPEED && from != to; time += Clock.RealDelta)
        {
            float part = time / TEX_MOVE_SPEED;
            Place(SpaceMath.Lerp(from, to, SpaceMath.SmoothStep(part)));
            yield return null;
        }
        Place(to);
    }

    IEnumerator OnUpdateShake()
    {
        for (float time = 0; time < SHAKE_TIME; time += Clock.RealDelta)
        {
            float swings = time / SWING, way = SHAKE * (1 - (2 * (swings % 1)));
            Place((int)swings % 2 == 0 ? way : -way);
            yield return null;
        }
        Place(0);
    }

    void Place(float x) => m_objUnit.LocalPosition = m_objUnit.LocalPosition with { X = x, Z = 0 };
}
