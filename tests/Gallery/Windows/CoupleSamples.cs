/*
 * Shows the proposal windows and the couple display for a player with four invented friends. Each
 * entry calls Befriend first, because the windows take their people from the shared friend list.
 * The entries then open a window and, where needed, choose a friend or press a button.
 */
using Ardo.Data;
using Ardo.Social;
using ardo_define;
using ardo_msg_define;
using ardo_msg_social;
using character_meta;

namespace Ardo.Gallery;

/// <summary>The windows of a proposal between two friends.</summary>
static class CoupleSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Propose", (ui, _) =>
        {
            Befriend();
            // The id 2 must match a friend made by Befriend, which numbers them from 1.
            ui.Open<ProposeUI, ProposeItem>(eUI_TYPE.ProposePopup, new(30000850, 0))!.m_grid.Choose(friend => friend.DbId == 2);
        }),
        ("Propose.Letter", (ui, _) =>
        {
            Befriend();
            ui.Open<ProposeLetterUI, LetterInfo>(eUI_TYPE.LoveLetterPopup, new(30000851, 0, 0));
        }),
        ("Couple", (ui, _) =>
        {
            Befriend();
            ui.Open(eUI_TYPE.InGameInfo);
            // Names friend 2 as the partner, with the state changed four days ago. The message
            // follows the opening of InGameInfo, whose couple button is pressed next.
            MessageSender.Instance.CommunityCoupleModify(new()
            {
                Couple_db_id = 2, Couple_pc_db_id = 2, Couple_state = propose_state.couple, Propose_meta_id = 1,
                State_change_date = TimeManager.ServerTicks - (4 * TimeSpan.TicksPerDay),
            });
            ui.Node.GetAll<InGameCoupleInfo>(below: true)[0].m_btnCouple.Clicked.Invoke();
        }),
    ];

    static void Befriend()
    {
        character_data[] kinds = [.. MetaTable.Instance.All<character_data>().Where(kind => kind.Open)];
        string[] names = ["Pippa", "Linnet", "Barnaby", "Saffron"];
        // Friend i has the id i + 1, so the second has id 2, level 9 and 1420 Cp. The third is
        // offline, and the remainder keeps the character index within the open characters.
        DataManager.Instance.Access<Friend>().SetFriendList(social_relationship._friend, [.. names.Select((name, i) => new social_info
        {
            Pc_db_id = i + 1, Name = name, Level = (short)(8 + i), Cp = 1180 + (i * 240), Unit_meta_id = kinds[i * 2 % kinds.Length].Unit_meta_id,
            Status = i == 2 ? social_status.offline : social_status.online,
            Last_login_date = TimeManager.ServerTicks - TimeSpan.TicksPerHour, Guild_db_id = i % 2, Guild_name = "Sunday Soup Club", Guild_emblem = 4,
        })]);
    }
}
