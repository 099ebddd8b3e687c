namespace Ardo.Ui;

/// <summary>Has several lists of nodes, and plays all tweens on the nodes of one list.</summary>
public sealed class UICustomPlayTween : Component
{
    public Node? m_ObjtweenTarget;
    public List<UICustomTweenList> m_arrayTween = [];
    public int m_nPlayIndex;

    public void Play(bool forward = true, int nIndex = 0, eTWEEN_TYPE eType = eTWEEN_TYPE.eTweenAll)
    {
        if (Get(nIndex) is not { } list) return;
        m_nPlayIndex = nIndex;
        list.Play(forward, eType);
    }

    public void Stop(int nIndex) => Get(nIndex)?.Stop();

    public bool IsPlay() => Get(m_nPlayIndex)?.IsPlay() ?? false;

    /// <summary>Adds an action that runs when all tweens of a list have ended.</summary>
    public void SetFinished(int index, Action ev) => Get(index)?.SetFinished(ev);

    public void ClearFinished(int index) => Get(index)?.ClearFinished();

    public void SetPlayIndex(int index) => m_nPlayIndex = index;

    public int GetPlayIndex() => m_nPlayIndex;

    public int GetTweenListCount() => m_arrayTween.Count;

    public void GetUICustomTweenList(out List<UICustomTweenList> list) => list = m_arrayTween;

    public void SetUICustomTweenList(List<UICustomTweenList> list) => m_arrayTween = list;

    public void SetTargetObj(Node? Obj) => m_ObjtweenTarget = Obj;

    public Node? GetTargetObj() => m_ObjtweenTarget;

    /// <summary>Sets the number of lists.</summary>
    public void SetArrayTween(int index)
    {
        while (m_arrayTween.Count < index)
        {
            UICustomTweenList list = new();
            list.Init();
            m_arrayTween.Add(list);
        }
        m_arrayTween.RemoveRange(index, m_arrayTween.Count - index);
    }

    /// <summary>Fills listName with an empty entry, followed by the names of the nodes in the tween list.</summary>
    public void GetRegisterList(List<string> listName, int index)
    {
        listName.Clear();
        listName.Add("");
        listName.AddRange(m_arrayTween[index].m_listPlay.Select(obj => obj.Name));
    }

    protected override void Update()
    {
        foreach (UICustomTweenList list in m_arrayTween) list.UpdateTween();
    }

    UICustomTweenList? Get(int index) => index >= 0 && index < m_arrayTween.Count ? m_arrayTween[index] : null;
}
