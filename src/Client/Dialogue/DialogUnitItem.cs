using Ardo.Ui;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>The speaker's portrait on one side of the dialogue window, with an emoticon.</summary>
public sealed class DialogUnitItem : SpeakerPortrait
{
    const float SHAKE = 2, SHAKE_TIME = 0.5f, SWING = 0.06f;

    public Node m_objArrow = null!;
    public Node? m_objBox;
    public DialogUnitEmoticon m_Emoticon = null!;

    bool m_isBox;

    /// <summary>Highlights the speaker, or dims a listener and hides its emoticon. With <paramref name="bBlind"/>, the portrait is black.</summary>
    public void SetFocus(bool bFocus, bool bBlind)
    {
        if (bFocus) Node.Active = true;
        m_objBox?.Active = bFocus && m_isBox;
        m_objArrow.Active = bFocus && !m_isBox;
        if (!bFocus) m_Emoticon.SetDiable();
        m_texImage.Color = bBlind ? Color.Black : bFocus ? Color.White : s_dimmed;
    }

    public void ShowMood(dialogue_data line) => m_Emoticon.SetEmoticon(line.Emoticon_pos, line.Emoticon_file_name ?? "");

    /// <summary>Shows the speaker of a line and the emoticon.</summary>
    public IEnumerator OnSet(dialogue_data line, bool bShake, bool bBlind, bool bEmoticon)
    {
        m_isBox = line.ImagePosition == ImagePosition_e.BOX;
        SetFocus(true, bBlind);
        yield return OnChange(line);
        if (bEmoticon) ShowMood(line);
        if (!bShake) yield break;
        UIManager.Instance?.ShakeUI(eUI_TYPE.Dialog, 10, SHAKE_TIME, 0.02f);
        yield return OnUpdateShake();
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
}
