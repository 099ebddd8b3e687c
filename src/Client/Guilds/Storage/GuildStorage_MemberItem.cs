using Ardo.Data;
using Ardo.People;
using unit_meta;

namespace Ardo.Guilds.Storage;

/// <summary>Shows a possible recipient of a storage item: a guild member, or a guild of the alliance.</summary>
public sealed class GuildStorage_MemberItem : Ui.Row<GuildStorage_MemberItem.Member>
{
    /// <summary>Portrait of the player's class, or the guild's emblem.</summary>
    public Sprite m_sprClass = null!;

    /// <summary>Covers the emblem of a guild and opens its page; null in the list of results.</summary>
    public Button? m_btnDetail;

    public Label m_lbAbout = null!, m_lbName = null!, m_lbDonationNow = null!, m_lbDonationTotal = null!;
    public Node m_objSelect = null!;

    /// <param name="Now">A player's contribution this week, or a guild's contribution to the alliance.</param>
    /// <param name="Total">A player's total contribution, or a guild's number of territories.</param>
    public readonly record struct Member(long DbId, string Name, int Now, int Total, bool IsChosen)
    {
        public int UnitMetaId { get; init; }

        public int Emblem { get; init; }

        public int Level { get; init; }

        public int Power { get; init; }
    }

    protected override void Show(Member member)
    {
        m_lbName.Text = Label.Escape(member.Name);
        unit_data? unit = MetaTable.Instance.Get<unit_data>(member.UnitMetaId);
        if (unit is null) GuildMarks.SetGuildMark(m_sprClass, member.Emblem);
        else m_sprClass.SpriteName = CharacterThumbnails.OfUnit(unit);
        m_btnDetail?.Active = unit is null;
        m_lbAbout.Text = member.Level > 0 ? $"Lv.{member.Level}  {UiFormat.Number(member.Power)}" : "";
        m_lbDonationNow.Text = UiFormat.Number(member.Now);
        m_lbDonationTotal.Text = UiFormat.Number(member.Total);
        m_objSelect.Active = member.IsChosen;
    }

    [Bound]
    void OnClickDetail()
    {
        if (!GuildManager.Instance.IsMyGuild(Data.DbId)) MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.InfoMain, Data.DbId));
    }

    [Bound]
    void OnClickSelect() => Node.GetAbove<GuildStorage_ItemDetail>()?.Choose(Data.DbId);
}
