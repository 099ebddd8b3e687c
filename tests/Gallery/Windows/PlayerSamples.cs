/*
 * Opens menus about other players, reward windows and a few popups with fixed contents. ShowPlayer
 * and ShowPlayers open their window first and then write straight into its labels and sprites, so
 * no player data is needed. Reward passes its list as the window's parameter. LoadWar works the
 * other way round: it sets the guild data first and then opens the window.
 */
using Ardo.Guilds;
using Ardo.Items;
using Ardo.Social;
using ardo_define;

namespace Ardo.Gallery;

/// <summary>The menus about other players, and the windows that show received rewards.</summary>
static class PlayerSamples
{
    const int BRAZIER = 3;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("UserChoiceMenu", (ui, _) => ShowPlayer(ui, guild: false)),
        ("UserChoiceMenu.Guild", (ui, _) => ShowPlayer(ui, guild: true)),
        ("UserChoiceMulti", (ui, _) => ShowPlayers(ui)),
        ("MailRewardDirect", (ui, _) => Reward(ui, [new() { Type = RewardType_e.exp, Value = 100 }, new() { Type = RewardType_e.gold, Value = 1200 }])),
        ("MailRewardDirect.Many",
            (ui, _) => Reward(ui, [.. Enumerable.Range(1, 9).Select(i => new reward_meta.reward_type_value { Type = RewardType_e.diamond, Value = i })])),
        ("NameChangePopup", (_, _) => UIManager.Instance?.Open(eUI_TYPE.NameChangePopup, new ChangeNameParam(ChangeNameType.PC))),
        ("BossSummon", (ui, _) => ui.Open<World.BossSummonUI, World.BossSummonUI.Param>(eUI_TYPE.BossSummon, new(BRAZIER, null))),
        ("ChannelChangePopup",
            (ui, _) => ui.Open<World.ChannelChangeUI, World.ChannelChangeUI.ChannelChangeParam>(eUI_TYPE.ChannelChangePopup, new([2, 3, 4, 5, 6, 7]))),
        ("WayBack", (ui, _) => ui.Open(eUI_TYPE.QuestOutBreakReturnPosition)),
        ("LoadingGuild", (ui, _) => LoadWar(ui)),
    ];

    static void ShowPlayer(UIManager ui, bool guild)
    {
        ui.Open(eUI_TYPE.UserChoiceMenu);
        // The window is fetched only after it was opened, and the texts written below replace what
        // opening has put there.
        UserChoiceMenuUI card = ui.Get<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)!;
        (card.m_lbName.Text, card.m_lbLevel.Text, card.m_lbCombatPower.Text) = ("Linnea", "Lv. 14", "12,480");
        card.m_sprPortrait.SpriteName = "thumbnail_ch_archer";
        // Without a guild, the name is emptied and the mark is hidden. Both have to change
        // together, since the same window may have shown a guild in the previous sample.
        card.m_lbGuildName.Text = guild ? "Lantern Keepers" : "";
        card.m_sprGuildMark.Active = guild;
        card.m_sprGuildMark.SpriteName = "guild_mark01";
    }

    static void ShowPlayers(UIManager ui)
    {
        ui.Open(eUI_TYPE.UserChoiceMulti);
        UserChoiceMultiUI choice = ui.Get<UserChoiceMultiUI>(eUI_TYPE.UserChoiceMulti)!;
        // Zip stops at the shorter side, so at most three buttons are filled, and any further ones
        // keep their state.
        foreach ((UserChoiceMultiButton button, string name) in choice.m_arrChoiceItem.Zip(["Linnea", "Toran", "Isa"]))
        {
            // Activates the button explicitly, so that it shows even if it was hidden before.
            button.Node.Active = true;
            (button.m_lbName.Text, button.m_lbLevel.Text, button.m_sprPortrait.SpriteName) = (name, "Lv. 14", "thumbnail_ch_warrior");
        }
    }

    /// <summary>
    /// Passes the list by name, because the parameter has other optional values that are left at
    /// their defaults.
    /// </summary>
    static void Reward(UIManager ui, List<reward_meta.reward_type_value> rewards) => ui.Open<MailRewardDirectUI, MailRewardDirectUI.MailRewardDirectParam>(
        eUI_TYPE.MailRewardDirect, new(MailRewardDirectUI.eType.Etc, ListRewardType: rewards));

    static void LoadWar(UIManager ui)
    {
        // Both guilds are set before the window opens: the player's own on the manager, the
        // opponent in the battle slot of the model.
        GuildManager.Instance.GuildInfo = new() { Name = "Lantern Keepers", Level = 7, Emblem = 1 };
        GuildManager.Model.BattleSlotInfo = new()
        {
            Guildwar_type = ardo_define_guild.GuildWarType_e.Occupation, Other_guild_info = new() { Name = "Night Anvil", Level = 9, Emblem = 3 },
        };
        ui.Open(eUI_TYPE.LoadingGuild);
    }
}
