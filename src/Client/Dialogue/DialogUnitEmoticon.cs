namespace Ardo.Dialogue;

/// <summary>The three positions for an emoticon beside a speaker's portrait.</summary>
public sealed class DialogUnitEmoticon : Component
{
    public DialogUnitEmoticonItem m_topEmoticon = null!, m_middleEmoticon = null!, m_bottomEmoticon = null!;

    /// <summary>Shows an emoticon: position 1 is at the top, 2 in the middle, 3 at the bottom; others show none.</summary>
    public void SetEmoticon(int nPos, string strName)
    {
        SetDiable();
        DialogUnitEmoticonItem? item = nPos switch { 1 => m_topEmoticon, 2 => m_middleEmoticon, 3 => m_bottomEmoticon, _ => null };
        // Lines without an emoticon hide the speech bubble, too.
        if (item is null || strName is "none" or "") return;
        item.Node.Active = true;
        item.SetEmticon(strName);
    }

    public void SetDiable()
    {
        m_topEmoticon.Close();
        m_middleEmoticon.Close();
        m_bottomEmoticon.Close();
    }
}
