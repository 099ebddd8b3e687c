namespace Ardo.Dialogue;

/// <summary>A speech bubble with an emoticon.</summary>
public sealed class DialogUnitEmoticonItem : Component
{
    static readonly string[] s_Names = ["angry", "ellipsis", "exclamation", "note", "question", "sweat", "tears"];

    /// <summary>One node for each emoticon, in the order of <c>s_Names</c>.</summary>
    public Node[] m_objList = [];
    public WidgetTween? m_speechTween;

    /// <summary>Shows an emoticon by its name; "none" shows nothing, an unknown name the first emoticon.</summary>
    public void SetEmticon(string strName)
    {
        foreach (Node mood in m_objList) mood.Active = false;
        if (strName == "none" || m_objList.ElementAtOrDefault(Math.Max(0, Array.IndexOf(s_Names, strName))) is not { } shown) return;
        m_speechTween?.Reset(forward: true);
        m_speechTween?.PlayForward();
        shown.Active = true;
        WidgetTween.Replay(shown);
    }

    public void Close() => Node.Active = false;
}
