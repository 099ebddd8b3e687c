/*
 * Fills one list row from a Person: Show writes the character's own data, then ShowGuild and
 * ShowDeeds handle the guild and the buttons. Optional parts are written through null checks, so a
 * template without them still works. Buttons, their labels and Person.Actions share one index,
 * which is how a click finds the action that its button shows.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using character_meta;
using unit_meta;

namespace Ardo.People;

/// <summary>A row for a character in any list of players, or the detail view beside the list. Templates leave out the parts that they don't show.</summary>
public class PersonRow : Row<Person>
{
    const int NO_GUILD = 50416, AWAY = 900992482;
    const string NO_MARK = "guild_mark00";

    public Sprite? m_sprCharImg, m_sprGuildImg, m_sprContact;
    public Label? m_lbCharName, m_lbCharLevel, m_lbPoint, m_lbClass, m_lbAbout, m_lbGuildName, m_lbContact, m_lbNote;
    public Button? m_btnGuild;

    /// <summary>Whether the guild's level is shown in front of its name.</summary>
    public bool m_bGuildLevel;

    /// <summary>Whether name and emblem of the guild are hidden for characters without one.</summary>
    public bool m_bGuildOnly;

    /// <summary>One button per action, and their labels.</summary>
    public List<Button> m_btnDeed = [];
    /// <summary>
    /// Needs at least as many labels as there are buttons, because ShowDeeds indexes both lists
    /// with the same number.
    /// </summary>
    public List<Label> m_lbDeed = [];

    protected override object? Subject => Data?.DbId;

    protected override void Show(Person person)
    {
        // If no unit is found, the class stays empty, and portrait and description are looked up
        // with id 0.
        unit_data? unit = MetaTable.Instance.Get<unit_data>(person.UnitMetaId);
        m_sprCharImg?.SpriteName = CharacterThumbnails.OfUnit(unit);
        m_lbClass?.Text = unit is null ? "" : GameDataFunc.GetMainClassName(unit.JobType);
        m_lbAbout?.Text = MetaTable.Instance.Get<character_data>(unit?.Unit_ex_meta_id ?? 0)?.Meta_note ?? "";
        m_lbCharLevel?.Text = $"Lv.{person.Level}";
        m_lbCharName?.Text = Label.Escape(person.Name);
        m_lbPoint?.Text = person.PowerText ?? UiFormat.Number(person.Power);
        m_lbContact?.Text = TimeManager.GetConnectTimeText(person.IsOnline, person.LastSeen);
        m_lbContact?.Color = person.IsOnline ? ConfigData.UIColor.CAN_APPLY : ConfigData.UIColor.CAN_NOT_APPLY;
        m_sprContact?.SpriteName = person.IsOnline ? "map_icon_06" : "map_icon_05";
        ShowGuild(person.Guild);
        ShowDeeds(person);
    }

    void ShowGuild(PersonGuild guild)
    {
        // Some sources, such as a character search, pass level 0 because they have no guild level;
        // the prefix is then left out instead of showing "Lv.0".
        string level = m_bGuildLevel && guild.Level > 0 ? $"Lv.{guild.Level}  " : "";
        m_lbGuildName?.Text = guild.IsOne ? level + Label.Escape(guild.Name) : LocalizeText.Translation(NO_GUILD);
        m_sprGuildImg?.SpriteName = guild.IsOne ? GuildMarks.GetMetaEmblemInfo(guild.Emblem)?.Path ?? "" : NO_MARK;
        m_lbGuildName?.Active = guild.IsOne || !m_bGuildOnly;
        m_sprGuildImg?.Active = guild.IsOne || !m_bGuildOnly;
        m_btnGuild?.Active = guild.IsOne && UIManager.Instance?.HasWindow(eUI_TYPE.GuildInfo) == true;
    }

    void ShowDeeds(Person person)
    {
        m_lbNote?.Text = person.Note;
        for (int i = 0; i < m_btnDeed.Count; i++)
        {
            // A note suppresses all actions. Buttons beyond the last action get the default value,
            // whose Text 0 hides them: with two actions, the third button disappears.
            PersonAction deed = person.Note.Length == 0 ? person.Actions.ElementAtOrDefault(i) : PersonAction.None;
            m_btnDeed[i].Active = deed.Text != 0;
            // The test for Text 0 is needed because a default PersonAction has IsOpen false,
            // despite the parameter's default of true, and would otherwise get the offline reason.
            m_btnDeed[i].DisabledReason = deed.IsOpen || deed.Text == 0 ? "" : LocalizeText.Translation(AWAY, Label.Escape(person.Name));
            m_lbDeed[i].Text = deed.Text == 0 ? "" : LocalizeText.Translation(deed.Text);
        }
    }

    /// <summary>
    /// A place without an action, or an action without a delegate, does nothing.
    /// </summary>
    [Bound]
    void OnClickDeed(int place) => Data.Actions.ElementAtOrDefault(place).Do?.Invoke(Data);

    /// <summary>Requests the character's details from the server.</summary>
    [Bound]
    protected void OnClickCharacter()
    {
        if (Data.DbId > 0) NetworkManager.Instance?.cq_zone_other_character_info(0, Data.DbId);
    }

    [Bound]
    void OnClickGuild() => UIManager.Instance?.Open(eUI_TYPE.GuildInfo, new GuildInfoParam(Data.Guild.DbId));
}
