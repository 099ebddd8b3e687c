/*
 * Keeps three separate stores: gesture skills by gesture type, a plain list of emoticon ids, and
 * the chat emoticons built from the meta table. Initialize fills the chat emoticons and must run
 * first, since until then lookups by id or tab find nothing. The tab groups hold the same
 * SocialElement objects as the dictionary by id, so a flag set through an id shows up in its tab
 * at once. Clear touches only the chat emoticons; the other two stores have their own clearing
 * methods.
 */
using emoticon_meta;
using gesture_meta;

namespace Ardo.Data;

/// <summary>The gestures and chat emoticons that the player can use.</summary>
public sealed class Social : IData
{
    readonly Dictionary<gesturetype_e, List<int>> m_dicGesture = [];
    readonly List<int> m_listEmoticon = [];
    readonly Dictionary<int, SocialElement> m_dicChatEmoticon = [];

    Dictionary<int, List<SocialElement>> m_dicChatEmoticonInfo = [];

    /// <summary>The chat emoticons, grouped by the tabs of the chat window.</summary>
    public Dictionary<int, List<SocialElement>> GetDicChatEmoticonInfo => m_dicChatEmoticonInfo;

    public void Initialize()
    {
        // Add throws on an id that is already present, so this can fill an instance only once.
        foreach ((int id, emoticon_data row) in MetaTable.Instance.GetContainerIter<emoticon_data>())
            if (row.Type == emoticon_type_e.chat) m_dicChatEmoticon.Add(id, new(row));
        m_dicChatEmoticonInfo = m_dicChatEmoticon.Values.GroupBy(element => element.Meta.Group)
            .ToDictionary(group => group.Key, group => group.ToList());
    }

    /// <summary>Resets the chat emoticons to those that are unlocked from the start.</summary>
    public void Clear()
    {
        // Changes the flags in place, so the tab groups stay valid and needn't be rebuilt.
        foreach (SocialElement element in m_dicChatEmoticon.Values) (element.IsUnLock, element.IsNew) = (element.Meta.Unlock, false);
    }

    public void AddChatEmoticonList(IEnumerable<int> list)
    {
        // With bNew false, an emoticon that was marked as new loses its mark.
        foreach (int id in list) AddChatEmoticon(id, bNew: false);
    }

    public void AddChatEmoticon(int nEmoticonMetaId, bool bNew)
    {
        // An id that isn't a chat emoticon in the table is ignored.
        if (GetChatEmoticon(nEmoticonMetaId) is { } element) (element.IsUnLock, element.IsNew) = (true, bNew);
    }

    public bool IsNewEmoticon(int nGroupNum) => GetChatEmoticonList(nGroupNum)?.Exists(element => element.IsNew) == true;

    public List<SocialElement>? GetChatEmoticonList(int nGroupIndex) => m_dicChatEmoticonInfo.GetValueOrDefault(nGroupIndex);

    public SocialElement? GetChatEmoticon(int nEmoticonMetaId) => m_dicChatEmoticon.GetValueOrDefault(nEmoticonMetaId);

    public void AddEmoticon(int id)
    {
        if (!m_listEmoticon.Contains(id)) m_listEmoticon.Add(id);
    }

    public void RemoveEmoticon(int id) => m_listEmoticon.Remove(id);

    public void ClearEmoticon() => m_listEmoticon.Clear();

    public int GetEmoticonCount() => m_listEmoticon.Count;

    /// <summary>
    /// An index outside the list, even a negative one, gives 0 instead of an exception.
    /// </summary>
    public int GetEmoticonMetaId(int nIndex) => m_listEmoticon.ElementAtOrDefault(nIndex);

    public void AddGesture(gesturetype_e eGestureType, int nSkillMetaId)
    {
        if (!m_dicGesture.TryGetValue(eGestureType, out List<int>? skills)) m_dicGesture[eGestureType] = skills = [];
        // Duplicates are dropped, so an index counts the distinct skills in the order they were
        // added.
        if (!skills.Contains(nSkillMetaId)) skills.Add(nSkillMetaId);
    }

    /// <summary>
    /// The list stays when its last skill goes; GetGesutreSkills then returns an empty array, not
    /// null.
    /// </summary>
    public void RemoveGesture(gesturetype_e eGestureType, int nSkillMetaId) =>
        m_dicGesture.GetValueOrDefault(eGestureType)?.Remove(nSkillMetaId);

    public void ClearGesture() => m_dicGesture.Clear();

    public int GetGestureSkill(gesturetype_e eGestureType, int nIndex) =>
        m_dicGesture.GetValueOrDefault(eGestureType)?.ElementAtOrDefault(nIndex) ?? 0;

    /// <summary>
    /// Returns a copy, which later changes don't affect; null for a type without a list.
    /// </summary>
    public int[]? GetGesutreSkills(gesturetype_e eGestureType) => m_dicGesture.GetValueOrDefault(eGestureType)?.ToArray();
}
