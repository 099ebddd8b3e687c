/*
 * Data.Of condenses a party from the server into what a row needs, and Show puts it into the
 * labels and member slots. Applying sends the party's id and closes the search window at once,
 * without waiting for the server's answer.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_party;
using quest_meta;

namespace Ardo.Social;

/// <summary>A party that can be joined: its members, combat power and quest.</summary>
public sealed class PartySearchUI_Item : Row<PartySearchUI_Item.Data>
{
    const int QUEST = 21139;

    public Label m_lbPartyPower = null!, m_lbQuestName = null!;
    public Node m_objPartyQuest = null!, m_objNonPartyQuest = null!;
    public List<Member> m_Members = [];

    public new sealed record Data(long PartyId, int PartyPower, int PartyQuest, IReadOnlyList<party_member_info_minimal> Members)
    {
        public static Data Of(party_info_minimal party)
        {
            List<party_member_info_minimal> members = party.Members ?? [];
            // The power is the members' average, rounded down: 100, 101 and 101 give 302 / 3 =
            // 100. A party without members gets 0 instead of a division by zero. Sum throws if the
            // total exceeds an int.
            return new(party.Party_instance_id, members.Count == 0 ? 0 : members.Sum(member => member.Cp) / members.Count, party.Party_quest_meta_id, members);
        }
    }

    protected override void Show(Data party)
    {
        m_lbPartyPower.Text = UiFormat.Number(party.PartyPower);
        // Goes through the slots, not the members: a slot past the end of the list gets null and
        // shows as empty, while members beyond the last slot aren't shown but still count in the
        // average.
        for (int i = 0; i < m_Members.Count; i++) m_Members[i].Set(party.Members.ElementAtOrDefault(i));
        quest_data? quest = MetaTable.Instance.Get<quest_data>(party.PartyQuest);
        (m_objPartyQuest.Active, m_objNonPartyQuest.Active) = (quest is not null, quest is null);
        m_lbQuestName.Text = quest is null ? "" : $"{LocalizeText.Translation(QUEST)} {quest.Meta_name}";
    }

    [Bound]
    void OnApply()
    {
        // The base qualifier is needed because the nested record Data hides the inherited property
        // of that name.
        NetworkManager.Instance?.cq_party_apply(base.Data.PartyId);
        UIManager.Instance?.Close(eUI_TYPE.PartySearch);
    }

    /// <summary>One of the four slots for members.</summary>
    public sealed class Member
    {
        public Node m_objInfo = null!, m_objEmpty = null!, m_objLeader = null!;
        public Sprite m_spIcon = null!;
        public Label m_lbLevel = null!, m_lbName = null!, m_lbPower = null!;

        public void Set(party_member_info_minimal? member)
        {
            (m_objInfo.Active, m_objEmpty.Active) = (member is not null, member is null);
            if (member is null) return;
            MetaFunc.GetClass(member.Unit_meta_id, out ardo_define.JobType_e job, out ardo_define.sex_e sex);
            m_spIcon.SpriteName = GameDataFunc.GetPortrait(job, sex);
            m_lbLevel.Text = $"{member.Level}";
            m_lbName.Text = Label.Escape(member.Name ?? "");
            m_lbPower.Text = UiFormat.Number(member.Cp);
            m_objLeader.Active = member.Grade == party_member_grade_e.Master;
        }
    }
}
