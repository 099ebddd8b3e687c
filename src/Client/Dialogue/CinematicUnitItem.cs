using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>The speaker's portrait on one side of a <see cref="CinematicDialogUI"/>.</summary>
public sealed class CinematicUnitItem : SpeakerPortrait
{
    /// <summary>Highlights the speaker, or dims a listener.</summary>
    public void SetFocus(bool bFocus)
    {
        if (bFocus) Node.Active = true;
        m_texImage.Color = bFocus ? Color.White : s_dimmed;
    }

    public IEnumerator OnSet(dialogue_data line)
    {
        SetFocus(true);
        yield return OnChange(line);
    }
}
