namespace Ardo.Guilds.Storage;

/// <summary>Somebody who may get something out of the store room.</summary>
public sealed class GuildStorage_MemberItem : Ui.Row<GuildStorage_MemberItem.Member>
{
    public Label m_lbName = null!, m_lbDonationNow = null!;
    public Node m_objSelect = null!;

    /// <param name="Given">What he has done for the house lately.</param>
    public readonly record struct Member(long DbId, string Name, int Given, bool IsChosen);

    protected override void Show(Member member)
    {
        m_lbName.Text = Label.Escape(member.Name);
        m_lbDonationNow.Text = member.Given.ToString("n0");
        m_objSelect.Active = member.IsChosen;
    }

    [Bound]
    void OnClickSelect() => Node.GetAbove<GuildStorage_ItemDetail>()?.Choose(Data.DbId);
}
