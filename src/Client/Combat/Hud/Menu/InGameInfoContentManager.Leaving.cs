/*
 * Decides from the current zone's type how the player leaves it. A colosseum match that has ended
 * is left at once; otherwise a window asks first. Matches with a guildwar_data row get a window of
 * their own, while mini games, wars and the remaining zones share the local Ask, which differs
 * only in its texts and leave action.
 */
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
    const int LEAVE = 900971985, LEAVE_TEXT = 900971986, LEAVE_WAR = 900975332, LEAVE_WAR_TEXT = 900975713, OUT_OF_WAR = 52000353;
    const int LEAVE_GAME = 87411, LEAVE_GAME_TEXT = 87412;
    const int LEAVE_MATCH = 23428, LEAVE_DUEL_TEXT = 23429, LEAVE_MATCH_TEXT = 23431, LEAVE_ALL_TEXT = 23430;

    /// <summary>Asks before anything is lost.</summary>
    public static void OnDungeonStop()
    {
        if (DataManager.Instance.Access<Data.World>().ZoneMetaData is not { } zone) return;
        guildwar_data? match = MetaTable.Instance.Get<guildwar_data>(zone.Zone_ex_meta_id);
        // Checked before the match window, because an ended match needs no question. Without a
        // PvpManager or processor the pattern fails, and the player is asked.
        if (zone.Type == AreaType_e.Colosseum && PvpManager.Instance?.Processor is { ProcessStep: >= Event_Zone_Step_e.Ended })
        {
            DungeonManager.Instance.LeaveDungeon();
            return;
        }
        // A colosseum zone without a guildwar_data row falls through to the general question at
        // the end.
        if (zone.Type == AreaType_e.Colosseum && match is not null)
        {
            int text = match.Guild_war_type switch
            {
                GuildWarType_e.Dualmatch or GuildWarType_e.Bot_Dualmatch => LEAVE_DUEL_TEXT,
                GuildWarType_e.ColosseumFreeForAll => LEAVE_ALL_TEXT,
                _ => LEAVE_MATCH_TEXT,
            };
            UIManager.Instance?.Open<IWindow, MsgBoxUI_ExitColosseum.Param>(
                eUI_TYPE.ExitColosseum, new(LocalizeText.Translation(LEAVE_MATCH, match.Title ?? ""), LocalizeText.Translation(text),
                    match.Leave_reward_meta_id));
            return;
        }
        if (zone.Type == AreaType_e.MiniGame) Ask(LEAVE, LEAVE_GAME_TEXT, MiniGameManager.Instance.LeaveMiniGame, LEAVE_GAME);
        // Whoever goes out of a war may come back as long as it lasts.
        else if (zone.Type is AreaType_e.GuildWar or AreaType_e.TerritoryWar) Ask(LEAVE_WAR, LEAVE_WAR_TEXT, DungeonManager.Instance.LeaveDungeon, OUT_OF_WAR);
        else Ask(LEAVE, LEAVE_TEXT, DungeonManager.Instance.LeaveDungeon, 0);

        // The leave action is only handed to the message box here, not run. The button argument is
        // a text id like the other two, and 0 is looked up as well.
        static void Ask(int title, int words, Action leave, int button) => MsgBoxUI.Open(new(
            MsgBoxUI.eBTN_TYPE.DungeonExitButton, LocalizeText.Translation(title), LocalizeText.Translation(words), leave)
        {
            text1 = LocalizeText.Translation(button),
        });
    }

    static void OnOpenDungeonOption() => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.DungeonOption, default);
}
