using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ability_meta;
using buff_meta;
using unionskill_meta;
using static Ardo.Combat.BuffInfo;

namespace Ardo.Combat;

/// <summary>Shows what the buffs of one unit do and how long they last. The player can cancel some of his own buffs here.</summary>
public sealed class InGameBuffUI : UIBase2D, IUIParam<InGameBuffUI.InGameBuffParam>
{
    const int TITLE = 20106, ASK_RELEASE = 23396, LEVEL = 50022, LASTING = 57647, KINSHIP = 900986371;
    const int SHORT_NAME = 15, EDGE = 10;

    /// <summary>The panel that moves to the touch position; its origin is the middle of its lower edge.</summary>
    public Node m_objBuffUI = null!;

    public Sprite m_sprBack = null!;
    public Grid m_grid = null!;
    public IngameBuffItemInfo m_objBuff = null!;

    /// <summary><see cref="m_lbBuffName"/> shows a shortened name, which leaves room for the cancel button.</summary>
    public Label m_lbBuffName = null!, m_lbBuffNameLong = null!;

    public Label m_lbBuffDesc = null!, m_lbBuffLevel = null!, m_lbTime = null!;
    public Button m_btnReleaseBuff = null!, m_btnClose = null!;
    public Node m_objClock = null!, m_objNormal = null!, m_objTotal = null!;
    public List<Label> m_lbUnionDescription = [], m_lbUnionValue = [];

    readonly List<IngameBuffItemInfo> m_itemList = [];
    readonly MessageSubscriptions m_messages = new();

    List<UnionSkillBuffItem> m_buffList = [];
    Routine? m_coTimer;
    int m_nSelectMetaId, m_nInstanceId;
    bool m_bMine;

    public sealed record InGameBuffParam(int instanceId, List<UnionSkillBuffItem> buffList);

    /// <summary>The unit whose buffs are shown.</summary>
    public int UnitInstanceId => m_nInstanceId;

    UnionSkillBuffItem? Selected => m_buffList.Find(entry => entry.buffInfo2.Buff_meta_id == m_nSelectMetaId);

    public override eUI_TYPE GetUIType() => eUI_TYPE.BuffInfoPopup;

    public override void Initialize()
    {
        m_messages.On<Message.GameBuffInfoRefreshPopup>(OnUpdateList);
    }

    public override void Destroy() => m_messages.Release();

    public void Set(InGameBuffParam param)
    {
        (m_buffList, m_nInstanceId, m_bMine) = (param.buffList, param.instanceId, UnitManager.Instance?.IsPc(param.instanceId) == true);
        UpdateList();
    }

    /// <summary>Moves the panel beside a touch position (in pixels), so that it stays within the screen.</summary>
    public void SetPosition(Vector2 touch)
    {
        Vector2 canvas = new(Canvas.Width, Canvas.Height), size = new(m_sprBack.Width, m_sprBack.Height);
        Vector2 place = Vector2.Min((touch * canvas / Device.ScreenSize) - (canvas / 2), (canvas / 2) - size - new Vector2(EDGE));
        m_objBuffUI.LocalPosition = new(place.X + (size.X / 2), place.Y, 0);
    }

    /// <summary>Refreshes the list. The selected buff stays selected while it exists.</summary>
    public void UpdateList()
    {
        IngameBuffItemInfo.Fill(m_itemList, m_objBuff, m_grid, m_buffList, ShowBuffInfo);
        if ((Selected ?? m_buffList.FirstOrDefault()) is { } entry)
            ShowBuffInfo(entry.buffInfo2.Buff_meta_id, entry.buffInfo2.Buff_level, entry.AbilityList);
    }

    public void ShowBuffInfo(int nMetaId, int nLevel, List<int>? unionSkills)
    {
        m_nSelectMetaId = nMetaId;
        if (MetaTable.Instance.Get<buff_data>(nMetaId) is { } row && Selected is { } entry) ShowBuff(row, nLevel, entry);
        else if (unionSkills is not null) ShowUnion(unionSkills);
        SetSelectedBuff(nMetaId);
    }

    public void SetSelectedBuff(int nMetaId) => m_itemList.ForEach(slot => slot.SetSelect(slot.MetaId == nMetaId));

    void ShowBuff(buff_data row, int nLevel, UnionSkillBuffItem entry)
    {
        string name = row.BuffName ?? "";
        // Buffs of these types are kept up by other players or by the character's spirit, so the player can't cancel them.
        bool kept = row.Result_type is BuffResultType.Buff_Unique or BuffResultType.Debuff_Unique;
        ShowPage(union: false, release: m_bMine && !kept && entry.bReleaseButton && (!entry.bDebuff || entry.bPassive));
        (m_lbBuffName.Text, m_lbBuffNameLong.Text) = (name.Length > SHORT_NAME ? $"{name[..SHORT_NAME]}..." : name, name);
        m_lbBuffDesc.Text = BuffManager.GetBuffDescription(row, nLevel);
        (m_lbBuffLevel.Active, m_lbBuffLevel.Text) = (row.Level_data_list?.Count > 1, LocalizeText.Translation(LEVEL, nLevel));
        m_coTimer = StartRoutine(coTimer(entry));
    }

    void ShowUnion(List<int> unionSkills)
    {
        ShowPage(union: true, release: false);
        m_lbBuffName.Text = LocalizeText.Translation(KINSHIP);
        for (int i = 0; i < m_lbUnionDescription.Count; i++)
        {
            int id = MetaTable.Instance.Get<unionskill_data>(unionSkills.ElementAtOrDefault(i))?.Ability_meta_id ?? 0;
            m_lbUnionDescription[i].Active = m_lbUnionValue[i].Active = MetaTable.Instance.Get<ability_data>(id) is { } ability
                && DataManager.Instance.Access<Stat>()
                    .SetStatStringToLabel(ability.AbilityType01, ability.Value01, m_lbUnionDescription[i], m_lbUnionValue[i]);
        }
    }

    void ShowPage(bool union, bool release)
    {
        m_coTimer?.Stop();
        (m_objNormal.Active, m_objTotal.Active, m_btnReleaseBuff.Active) = (!union, union, release);
        (m_lbBuffName.Active, m_lbBuffNameLong.Active) = (union || release, !union && !release);
    }

    /// <summary>Updates the remaining time each second. Permanent buffs show a text instead.</summary>
    IEnumerator coTimer(UnionSkillBuffItem entry)
    {
        (m_objClock.Active, m_lbTime.Text) = (!entry.bPassive, LocalizeText.Translation(LASTING));
        while (!entry.bPassive)
        {
            m_lbTime.Text = UiFormat.TimeLeftInFull(entry.GetRemainTS());
            yield return Wait.Seconds(1);
        }
    }

    [Bound]
    void OnReleaseBuff()
    {
        if (Selected?.buffInfo2 is not { } buff || MetaTable.Instance.Get<buff_data>(buff.Buff_meta_id) is not { } row) return;
        string question = LocalizeText.Translation(ASK_RELEASE, row.BuffName, buff.Buff_level);
        // When the player answers, this buff may have run out and another one may be selected, so the id is stored now.
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), question, () => ReleaseBuff(row.Meta_id));
    }

    static void ReleaseBuff(int nMetaId) => NetworkManager.Instance?.cq_buff_force_detach(nMetaId);

    void OnUpdateList(Message.GameBuffInfoRefreshPopup message)
    {
        if (message.InstanceId != m_nInstanceId || !IsActive) return;
        m_buffList = message.BuffList;
        int party = ConfigManager.Instance.config.party_buff;
        if (m_buffList.Exists(entry => !entry.bPassive || entry.buffInfo2.Buff_meta_id == party)) UpdateList();
        else SelfClose();
    }
}
