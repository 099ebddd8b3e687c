/*
 * Fills the party data with invented people and opens the windows that show it. Board and the
 * invitation entries first call Tell, which replaces the shared Party model, so each of them
 * starts from a known party. The zone and search lists don't come from that model: they are handed
 * to PartyManager after their window is open. Names come from s_names and character kinds from the
 * loaded tables.
 */
using Ardo.Data;
using Ardo.People;
using Ardo.Social;
using ardo_msg_party;
using character_meta;

namespace Ardo.Gallery;

/// <summary>The party's display, and the windows for finding members.</summary>
static class PartySamples
{
    /// <summary>
    /// Tell takes names from the start of this list, so the order decides who gets which state.
    /// Nine names are the upper limit for a party.
    /// </summary>
    static readonly string[] s_names = ["Isa", "Oona", "Bram", "Hazel", "Jorun", "Saffron", "Wilmot", "Juno", "Tamsin"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Party", (ui, _) => Board(ui, 4)),
        ("Party.Menu", (ui, _) =>
        {
            Board(ui, 4);
            // The player's id plus 1 is the second member, Oona, because Tell numbers the members
            // upwards from the player's own id.
            MessageSender.Instance.PartyGameBoardMenu(true, DataManager.Instance.Access<Data.Account>().CharacterDbID + 1);
        }),
        ("Party.Eight", (ui, _) =>
        {
            Board(ui, 4);
            // Swaps the normal party display for the one with eight places. The board has to be
            // open by now, or there is no element [0].
            GameBoardParty board = ui.Node.GetAll<GameBoardParty>(below: true)[0];
            (board.m_objParty.Active, board.m_objPartyEight.Active, board.m_btnLeave.Active) = (false, true, false);
            PartyMember[] members = [.. DataManager.Instance.Access<Party>().Members];
            // Repeats the four members to fill the remaining places: place 4 shows member 0 again.
            // The remainder needs at least one member, which Board(ui, 4) provides.
            for (int i = 0; i < board.m_arrPartyItemEight.Count; i++) board.m_arrPartyItemEight[i].SetNormal(members[i % members.Length]);
        }),
        ("Party.None", (ui, _) => Board(ui, 0)),
        ("Party.Invite", (ui, _) =>
        {
            Tell(3);
            ui.Open<PartyInviteUI, PartyInviteParam>(eUI_TYPE.PartyInvite, new(false));
            // Every third person has no guild. Index 0 gets guild id 0, an empty name and level 0;
            // index 1 gets level 2 and index 2 level 4.
            PartyManager.SetZonePlayerList([.. s_names.Select((name, i) => new zone_player_info
            {
                Pc_db_id = i + 3, Name = name, Level = (short)(10 + i), Unit_meta_id = Kinds[i % Kinds.Count].Unit_meta_id, Cp = 1234 + (i * 217),
                Guild_db_id = i % 3, Guild_name = i % 3 > 0 ? "Lantern Keepers" : "", Guild_emblem = i, Guild_level = (short)(i % 3 * 2),
            })]);
        }),
        ("Party.Company", (ui, _) =>
        {
            Tell(3);
            ui.Open<PartyInviteUI, PartyInviteParam>(eUI_TYPE.PartyInvite, new(false))!.m_partyLayer.m_objEffect.Active = true;
        }),
        ("Party.Search", (ui, _) =>
        {
            ui.Open<PartySearchUI, UIEmptyParam>(eUI_TYPE.PartySearch, default);
            // Builds five parties of different sizes, each starting one name later. Party 1 has
            // two members, party 2 has three and party 3 has one; the first member is the master.
            // Only party 2 has a quest.
            PartyManager.SetPartyList([.. Enumerable.Range(1, 5).Select(n => new party_info_minimal
            {
                Party_instance_id = n, Party_quest_meta_id = n == 2 ? MetaTable.Instance.All<quest_meta.quest_data>().First().Meta_id : 0,
                Members = [.. s_names.Skip(n).Take(1 + (n % 3)).Select((name, i) => new party_member_info_minimal
                {
                    Pc_db_id = i + 1, Name = name, Level = 20 + i, Unit_meta_id = Kinds[(n + i) % Kinds.Count].Unit_meta_id, Cp = 2400 + (i * 100),
                    Grade = i == 0 ? party_member_grade_e.Master : party_member_grade_e.Normal, Online = true,
                })],
            })]);
        }),
        ("Request.Along",
            (_, _) => RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyDungeon("Linnet", 8, Kinds[3].Unit_meta_id, 10, null, null, "The cots"))),
    ];

    /// <summary>
    /// Filters the table again on each access. Callers wrap their index with Kinds.Count, except
    /// for Kinds[3], which needs at least four open kinds.
    /// </summary>
    static List<character_data> Kinds => [.. MetaTable.Instance.All<character_data>().Where(kind => kind.Open)];

    static void Board(UIManager ui, int people)
    {
        // The party is set before the board opens, and the two messages follow once the window
        // exists.
        Tell(people);
        ui.Open(eUI_TYPE.GameBoard);
        MessageSender.Instance.PartyGameBoardShow();
        MessageSender.Instance.PartyGameBoardCount();
    }

    /// <summary>Sets up a party led by the player: one member is on another channel, one has little health, and one is only invited.</summary>
    static void Tell(int people)
    {
        Party party = DataManager.Instance.Access<Party>();
        long own = DataManager.Instance.Access<Data.Account>().CharacterDbID;
        // With no people the party id is 0 and the member list is empty, which is how "Party.None"
        // clears the party of an earlier sample.
        party.SetPartyId(people > 0 ? 7 : 0);
        // The index picks the special cases: 0 is the master, 1 is on channel 2, 2 has 22 of 100
        // health, and 3 is invited. A party of three therefore has no invited member. Roles repeat
        // as 1, 2, 3, 1.
        party.SetPartyMembers([.. s_names.Take(people).Select((name, i) => new party_member_info
        {
            Pc_db_id = own + i, Name = name, Level = 27 - i, Unit_meta_id = Kinds[i % Kinds.Count].Unit_meta_id, Online = true, Max_hp = 100,
            Hp = i == 2 ? 22 : 94, Role = (sbyte)(1 + (i % 3)),
            Grade = i == 0 ? party_member_grade_e.Master : i == 3 ? party_member_grade_e.Invited : party_member_grade_e.Normal,
            Zone_meta_id = DataManager.Instance.Access<Data.World>().ZoneMetaID,
            Zone_channel_id = i == 1 ? 2 : DataManager.Instance.Access<Data.World>().ZoneChannelID,
            Position = new(), Buff_infos = [],
        })]);
    }
}
