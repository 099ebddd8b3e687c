using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using emoticon_meta;
using gesture_meta;

namespace Ardo.Social;

/// <summary>Provides the gestures and emoticons of the player's character, and sends his chat lines.</summary>
public sealed partial class SocialManager : SingletonMB<SocialManager>, IReconnected
{
    static Data.Social Model => DataManager.Instance.Access<Data.Social>();

    void IReconnected.OnReconnectComplete()
    {
        Drafts.ReturnAll();
        if (Drafts.ReopenChat) UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.ChatUI, default);
        Drafts.ReopenChat = false;
        // Other players may have answered or withdrawn friend requests while the connection was lost.
        if (SceneManager.Instance?.GetSceneType() == eSCENE_TYPE.InGame) NetworkManager.Instance?.Unawaited(CommunityManager.Renew);
    }

    /// <summary>Collects the gestures of the player's character.</summary>
    public static void InitGesture()
    {
        Model.ClearGesture();
        foreach (gesture_data row in MetaTable.Instance.All<gesture_data>())
            foreach (int skill in GetAllGestureSkillByMetaId(row.Meta_id)) Model.AddGesture(row.Gesturetype, skill);
    }

    /// <summary>Returns the skills with which the player's character performs a gesture; empty if it can't.</summary>
    public static int[] GetAllGestureSkillByMetaId(int nGestureMetaId) =>
        DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id is not { } character ? []
            : [.. (MetaTable.Instance.Get<gesture_data>(nGestureMetaId)?.Gesture_skills ?? [])
                .Where(entry => entry.Character_meta_id == character).Select(entry => entry.Skill_meta_id)];

    /// <summary>Collects the emoticons that can be shown above a character.</summary>
    public static void InitEmoticon()
    {
        Model.ClearEmoticon();
        foreach (emoticon_data row in MetaTable.Instance.All<emoticon_data>())
            if (row.Type == emoticon_type_e.basic) Model.AddEmoticon(row.Meta_id);
    }

    public void Initialize()
    {
        InitGesture();
        InitEmoticon();
    }

    public int GetEmoticonCount() => Model.GetEmoticonCount();

    public int GetEmoticonMetaId(int nIndex) => Model.GetEmoticonMetaId(nIndex);

    /// <summary>Returns the skill at a position in the list for a type of gesture; 0 if there is none.</summary>
    public int GetGestureSkill(gesturetype_e eType, int nIndex) => Model.GetGestureSkill(eType, nIndex);

    /// <summary>Returns the skills for a type of gesture; null if the character has none.</summary>
    public int[]? GetAllGesutreSkillByType(gesturetype_e eType) => Model.GetGesutreSkills(eType);
}
