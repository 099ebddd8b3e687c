using Ardo.Data;
using Ardo.Guilds.Pages;
using Ardo.People;

namespace Ardo.Guilds;

/// <summary>Shows a player who has applied to a guild, or a guild that has applied to an alliance, with the date.</summary>
public sealed class ApplicantRow : PersonRow
{
    const int SINCE = 52000222, KEPT_BY = 52000212, TERRITORIES = 52000345;

    public Label m_lbAboutHim = null!, m_lbSince = null!;

    protected override void Show(Person person)
    {
        base.Show(person);
        // The guild's emblem and the player's face are in the same place.
        m_sprGuildImg?.Active = person.Guild.IsOne;
        m_lbAboutHim.Text = person.Guild.IsOne
            ? $"{LocalizeText.Translation(KEPT_BY, Label.Escape(person.Guild.Name))}  {LocalizeText.Translation(TERRITORIES, person.Level)}"
            : $"Lv.{person.Level}  {m_lbClass?.Text}";
        m_lbSince.Text = LocalizeText.Translation(SINCE, UiFormat.Date(UiFormat.Local(person.LastSeen), "yyyy.M.d"));
        m_btnDeed[0].DisabledReason = Node.GetAbove<GuildAcceptInfo>()?.Full ?? "";
    }
}
