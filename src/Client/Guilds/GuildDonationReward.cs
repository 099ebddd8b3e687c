using Ardo.Ui;

namespace Ardo.Guilds;

/// <summary>Shows the rewards of a donation. Closing it also closes the donation window.</summary>
public sealed class GuildDonationReward : Component
{
    public Label m_lbExp = null!, m_lbPoint = null!, m_lbContribution = null!;

    public void ShowReSult(int exp, int point, int contribution)
    {
        Node.Active = true;
        (m_lbExp.Text, m_lbPoint.Text, m_lbContribution.Text) = ($"{exp}", $"{point}", $"{contribution}");
    }

    [Bound]
    void OnClickOk() => UIManager.Instance?.Close(eUI_TYPE.GuildDonation);
}
