namespace Ardo.Dialogue;

/// <summary>The three places for a balloon beside a speaker.</summary>
public sealed class DialogUnitEmoticon : Component
{
    public DialogUnitEmoticonItem m_topEmoticon = null!, m_middleEmoticon = null!, m_bottomEmoticon = null!;

    /// <summary>Shows a mood: 1 at the top, 2 in the middle, 3 below, nowhere for other places.</summary>
    public void SetEmoticon(int nPos, string strName)
    {
        SetDiable();
        DialogUnitEmoticonItem? item = nPos switch { 1 => m_topEmoticon, 2 => m_middleEmoticon, 3 => m_bottomEmoticon, _ => null };
        // Without a mood there is no balloon either.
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
