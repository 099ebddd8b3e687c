using Ardo.Assets;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>The picture of a speaker on one side of a dialogue. It slides in from the edge of the screen when the speaker changes.</summary>
public abstract class SpeakerPortrait : Component
{
    const float TEX_MOVE_SPEED = 0.3f, HALF = 0.49f;
    const string IMAGE_PATH = "bundle/ui/texture/npc/";

    /// <summary>Colour of a listener's portrait.</summary>
    protected static readonly Color s_dimmed = new(150 / 255f, 150 / 255f, 150 / 255f);

    public Node m_objUnit = null!;
    public TextureWidget m_texImage = null!;

    /// <summary>Width of the whole picture in pixels; some lines show only one half.</summary>
    public float m_fImageWidth = 512;

    ImagePosition_e m_ePosType = ImagePosition_e.None;
    string m_strMetaName = "";

    public void Initialize(ImagePosition_e ePosType) => m_ePosType = ePosType;

    public void Release()
    {
        StopRoutines();
        Node.Active = false;
        m_strMetaName = "";
        m_texImage.Texture = null;
    }

    /// <summary>Shows the speaker of a line in the final position.</summary>
    public void Skip(dialogue_data line)
    {
        StopRoutines();
        UpdateInfo(line);
        m_objUnit.LocalPosition = Vector3.Zero;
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

    /// <summary>Shows the speaker of a line. If another speaker was shown before, that portrait slides out first.</summary>
    protected IEnumerator OnChange(dialogue_data line)
    {
        if (!IsChangeUnit(line.Npc_name)) yield break;
        m_strMetaName = line.Npc_name ?? "";
        if (m_strMetaName.Length > 0 && m_texImage.Texture is not null) yield return OnUpdateMove(bIn: false);
        UpdateInfo(line);
        yield return OnUpdateMove(bIn: true);
    }

    protected void Place(float x) => m_objUnit.LocalPosition = m_objUnit.LocalPosition with { X = x, Z = 0 };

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
}
