using Ardo.Data;
using Ardo.Ui;
using ardo_define_guild;
using guild_meta;
using result_code;

namespace Ardo.Guilds;

/// <summary>Creates a guild or an alliance, or changes its settings: emblem, name, introduction and conditions for joining.</summary>
public abstract class CreateGuildBaseUI : UIBase2D, IUIParam<CreateGuildBaseUI.Param>
{
    const int LETTERS = 901020809, SHORT_WORDS = 51172, WRONG_NAME = 20023, WRONG_WORDS = 20024, LOW_LEVEL = 52000223, SAME = 52000351, LOWEST = 1,
        HIGHEST = 99, WORDS = 40, TAKE = 23220, CHANGE = 23221;

    public Label m_lbTitle = null!, m_lbNameChange = null!;
    public InputField m_inputNameCreate = null!, m_inputGuide = null!, m_inputLevel = null!;
    public Sprite m_sprMark = null!;

    /// <summary>The page with the emblems, in front of the settings.</summary>
    public Node m_objMarks = null!;

    public RowPool<GuildMarkItem.MarkItem> m_GuildMark = null!;
    public Button m_btnMarkChange = null!, m_btnComplete = null!, m_btnback = null!;
    public Label m_lbCompleteName = null!;

    /// <summary>Whether applicants join automatically, and whether the deputy master can start guild wars.</summary>
    public Toggle m_tgJoinPermission = null!, m_toggleMasterGrade = null!;

    /// <summary>Whether the guild takes part in guild wars; null for alliances, which have no such setting.</summary>
    public Toggle? m_tgGuildPvp;

    public Button m_btnCreate = null!, m_btnApply = null!, m_btnDisband = null!;

    /// <summary>Renames the guild; null for alliances, which keep their names.</summary>
    public Button? m_btnChangeName;

    /// <summary>Says that an alliance keeps its name; null for guilds.</summary>
    public Label? m_lbGuildNameNotChange;

    public Label m_lbGold = null!;

    ePOPUP_TYPE m_eCurrentPage;

    /// <summary>The settings as the server last sent them, to find out which ones the player has changed.</summary>
    GuildSettings m_pKnown = GuildSettings.New;
    int m_nJoinLevel = LOWEST, m_nMarkIndex;

    public enum ePOPUP_TYPE
    {
        Create,
        Admin,
    }

    public readonly record struct Param(ePOPUP_TYPE ePopUpType);

    /// <summary>All settings of a guild or an alliance.</summary>
    protected sealed record GuildSettings(int Mark, string Introduce, bool AutoJoin, int JoinLevel, bool Wars, bool DeputyBeginsWars)
    {
        public static GuildSettings New { get; } = new(0, "", false, LOWEST, true, false);
    }

    protected abstract int CreateTitle { get; }

    protected abstract int AdminTitle { get; }

    /// <summary>Ids of the texts that ask for confirmation before disbanding.</summary>
    protected abstract (int Title, int Question) DisbandTexts { get; }

    /// <summary>Why the guild or alliance can't be disbanded; null if it can.</summary>
    protected abstract ResultCode_e? DisbandProblem { get; }

    protected abstract guild_data? Row { get; }

    /// <summary>Name and current settings of the player's guild or alliance; null if there is none.</summary>
    protected abstract (string Name, GuildSettings House)? Own { get; }

    GuildSettings Chosen => new(m_nMarkIndex, m_inputGuide.Value.Trim(), m_tgJoinPermission.Value, JoinLevel, m_tgGuildPvp?.Value ?? true,
        m_toggleMasterGrade.Value);

    /// <summary>Minimum level for joining. An empty field keeps the last value.</summary>
    int JoinLevel => m_nJoinLevel = int.TryParse(m_inputLevel.Value, out int level) ? Math.Clamp(level, LOWEST, HIGHEST) : m_nJoinLevel;

    public override void Initialize()
    {
        (int least, int most) = (ConfigManager.Instance.config.guild_name_length_min, ConfigManager.Instance.config.guild_name_length_max);
        (m_inputNameCreate.CharacterLimit, m_inputGuide.CharacterLimit) = (most, WORDS);
        m_inputNameCreate.Placeholder = LocalizeText.Translation(LETTERS, least, most);
        m_inputGuide.Placeholder = LocalizeText.Translation(SHORT_WORDS);
        (m_inputLevel.NumbersOnly, m_inputLevel.CharacterLimit) = (true, 3);
        On(m_inputGuide.Changed, CheckApplyButtonState);
        On(m_inputLevel.Changed, () =>
        {
            // Replaces a value out of range by the nearest valid one.
            if (m_inputLevel.Value.Length > 0 && m_inputLevel.Value != $"{JoinLevel}") m_inputLevel.Value = $"{JoinLevel}";
            CheckApplyButtonState();
        });
        foreach (Toggle rule in (ReadOnlySpan<Toggle>)[m_tgJoinPermission, m_toggleMasterGrade]) On(rule.Changed, CheckApplyButtonState);
        if (m_tgGuildPvp is not null) On(m_tgGuildPvp.Changed, CheckApplyButtonState);
        On<Message.GuildNameChange>(message => m_lbNameChange.Text = Label.Escape(message.GuildName));
        On<Message.GuildOwnChange>(Follow);
        On<Message.AllianceInfoUpdate>(Follow);
        On<Message.AllianceStorageMember>(Follow);
    }

    public void Set(Param param)
    {
        m_eCurrentPage = param.ePopUpType;
        bool isNew = m_eCurrentPage == ePOPUP_TYPE.Create;
        (string name, GuildSettings guildSettings) = isNew ? ("", GuildSettings.New) : Own ?? ("", GuildSettings.New);
        m_lbTitle.Text = LocalizeText.Translation(isNew ? CreateTitle : AdminTitle);
        m_lbNameChange.Text = Label.Escape(name);
        m_lbNameChange.Active = m_btnApply.Active = m_btnDisband.Active = !isNew;
        m_btnChangeName?.Active = !isNew;
        m_lbGuildNameNotChange?.Active = !isNew;
        m_inputNameCreate.Node.Active = m_btnCreate.Active = isNew;
        m_pKnown = guildSettings;
        m_lbGold.Text = UiFormat.Number(Row?.Create_gold ?? 0);
        m_lbCompleteName.Text = LocalizeText.Translation(isNew ? TAKE : CHANGE);
        m_objMarks.Active = false;
        m_GuildMark.Fill((Row?.Emblem_infos ?? []).Select((sign, index) => new GuildMarkItem.MarkItem(index, sign.Path)));
        m_inputNameCreate.Value = "";
        Show(guildSettings);
    }

    /// <summary>Applies settings that another player has changed meanwhile. Fields that this player has edited keep their values.</summary>
    void Follow()
    {
        if (m_eCurrentPage != ePOPUP_TYPE.Admin || Own is not { House: var now }) return;
        (GuildSettings mine, GuildSettings known) = (Chosen, m_pKnown);
        m_pKnown = now;
        Show(new(Of(guildSettings => guildSettings.Mark), Of(guildSettings => guildSettings.Introduce), Of(guildSettings => guildSettings.AutoJoin),
            Of(guildSettings => guildSettings.JoinLevel), Of(guildSettings => guildSettings.Wars),
            Of(guildSettings => guildSettings.DeputyBeginsWars)));

        T Of<T>(Func<GuildSettings, T> rule) => Equals(rule(mine), rule(known)) ? rule(now) : rule(mine);
    }

    void Show(GuildSettings guildSettings)
    {
        m_btnDisband.DisabledReason = DisbandProblem is { } code ? LocalizeText.Translation((int)code) : "";
        m_btnChangeName?.DisabledReason = GuildManager.Instance.CheckPermission(GuildMemberGrade_e.Master) ? ""
            : LocalizeText.Translation((int)ResultCode_e.GUILD_PERMISSION);
        m_nMarkIndex = guildSettings.Mark;
        // Setting the same text again would move the cursor of a player who is typing.
        if (m_inputGuide.Value.Trim() != guildSettings.Introduce) m_inputGuide.Value = guildSettings.Introduce;
        if (m_inputLevel.Value != $"{guildSettings.JoinLevel}") m_inputLevel.Value = $"{guildSettings.JoinLevel}";
        m_tgJoinPermission.Set(guildSettings.AutoJoin, notify: false);
        m_tgGuildPvp?.Set(guildSettings.Wars, notify: false);
        m_toggleMasterGrade.Set(guildSettings.DeputyBeginsWars, notify: false);
        CheckApplyButtonState();
    }

    /// <summary>Whether there is enough money; otherwise the player gets a message.</summary>
    protected abstract bool CheckMoney();

    protected abstract void SendCreate(string name, GuildSettings guildSettings);

    protected abstract void Manage(GuildSettings guildSettings);

    protected abstract void Disband();

    void CheckApplyButtonState()
    {
        m_sprMark.SpriteName = m_GuildMark.Data.ElementAtOrDefault(m_nMarkIndex)?.pathMark ?? "";
        m_btnApply.DisabledReason = Own is { House: var own } && own != Chosen ? "" : LocalizeText.Translation(SAME);
    }

    static bool CheckWords(string words)
    {
        if (words.Length == 0 || UtilStream.isVaildChat(words, 1) == 0) return true;
        MsgBoxUI.Show("", LocalizeText.Translation(WRONG_WORDS));
        return false;
    }

    [Bound]
    void OnClickMarkChange()
    {
        m_objMarks.Active = true;
        m_GuildMark.Choose(mark => mark.Index == m_nMarkIndex);
    }

    [Bound]
    void OnClickComplete()
    {
        m_nMarkIndex = m_GuildMark.ChosenData?.Index ?? m_nMarkIndex;
        m_objMarks.Active = false;
        CheckApplyButtonState();
    }

    [Bound]
    void OnClickBackPage() => m_objMarks.Active = false;

    [Bound]
    void OnClickCreateGuild()
    {
        string name = m_inputNameCreate.Value = m_inputNameCreate.Value.Trim();
        if (DataManager.Instance.Player?.Level < Row?.Create_level) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LOW_LEVEL, Row.Create_level));
        else if (!CheckMoney()) return;
        else if (UtilStream.isVaildHouseName(name, ConfigManager.Instance.config.guild_name_length_min) != 0)
            MsgBoxUI.Show("", LocalizeText.Translation(WRONG_NAME));
        else if (CheckWords(Chosen.Introduce)) SendCreate(name, Chosen);
    }

    [Bound]
    void OnClickApply()
    {
        if (CheckWords(Chosen.Introduce)) Manage(Chosen);
    }

    [Bound]
    void OnClickDisband() =>
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(DisbandTexts.Title), LocalizeText.Translation(DisbandTexts.Question), Disband);
}
