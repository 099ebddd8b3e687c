using ardo_define;
using ardo_define_guild;
using Ardo.Content;
using Ardo.Data;
using Ardo.Ui;
using guildwar_meta;

namespace Ardo.Combat;

// The way out of dungeons, matches and games, for whoever doesn't wait for their end.
public sealed partial class InGameInfoContentManager
{
    const int LEAVE = 900971985, LEAVE_TEXT = 900971986, LEAVE_WAR = 900975332, LEAVE_WAR_TEXT = 900975713;
    const int LEAVE_GAME = 87411, LEAVE_GAME_TEXT = 87412;
    const int LEAVE_MATCH = 23428, LEAVE_DUEL_TEXT = 23429, LEAVE_MATCH_TEXT = 23431;

    /// <summary>Asks before anything is lost.</summary>
    public static void OnDungeonStop()
    {
        if (DataManager.Instance.Access<Data.World>().ZoneMetaData is not { } zone) return;
        guildwar_data? match = MetaTable.Instance.Get<guildwar_data>(zone.Zone_ex_meta_id);
        if (zone.Type == AreaType_e.Colosseum && PvpManager.Instance?.Processor is { ProcessStep: >= Event_Zone_Step_e.Ended })
        {
            DungeonManager.Instance.LeaveDungeon();
            return;
        }
        if (zone.Type == AreaType_e.Colosseum && match is not null)
        {
            int text = match.Guild_war_type is GuildWarType_e.Dualmatch or GuildWarType_e.Bot_Dualmatch ? LEAVE_DUEL_TEXT : LEAVE_MATCH_TEXT;
            UIManager.Instance?.Open<IWindow, MsgBoxUI_ExitColosseum.Param>(
                eUI_TYPE.ExitColosseum, new(LocalizeText.Translation(LEAVE_MATCH, match.Title ?? ""), LocalizeText.Translation(text),
                    match.Leave_reward_meta_id));
            return;
        }
        int name = zone.Type != AreaType_e.GuildWar ? 0 : match?.Guild_war_type switch
        {
            GuildWarType_e.FreeForAll => 51020,
            GuildWarType_e.HUNT => 51021,
            GuildWarType_e.Occupation => 57084,
            _ => 0,
        };
        (string title, string words) = name == 0
            ? (LocalizeText.Translation(LEAVE), LocalizeText.Translation(LEAVE_TEXT))
            : (LocalizeText.Translation(LEAVE_WAR), LocalizeText.Translation(LEAVE_WAR_TEXT, LocalizeText.Translation(name)));
        if (zone.Type == AreaType_e.MiniGame)
            MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.DungeonExitButton, title, LocalizeText.Translation(LEAVE_GAME_TEXT),
                MiniGameManager.Instance.LeaveMiniGame) { text1 = LocalizeText.Translation(LEAVE_GAME) });
        else MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.DungeonExitButton, title, words, DungeonManager.Instance.LeaveDungeon));
    }

    static void OnOpenDungeonOption() => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.DungeonOption, default);
}
