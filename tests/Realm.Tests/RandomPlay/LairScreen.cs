/*
 * Plays the dark lair for a random player and keeps a copy of what the client knows about its
 * reward boxes. Enter asks for the floors, Take builds m_floors from the answers and notices, and
 * the deeds for opening or showing boxes choose from that copy. ChooseFloor doesn't use the copy:
 * it picks from the game data and asks the server's own rules which steps are allowed. Compare
 * sets the copy against the character's DarkLairRewardState.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeon_step_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The way into the dark lair, and the boxes with its rewards.</summary>
sealed class LairScreen(RandomPlayer player) : ScreenPart(player)
{
    const int Things = 30;

    /// <summary>
    /// Keyed by Zone_meta_id. A reward id of 0 in an entry means that this box is still closed;
    /// Take and AnyFloor both rely on that.
    /// </summary>
    readonly Dictionary<int, darklair_reward_info> m_floors = [];

    /// <summary>
    /// AnyFloor gives 0 when there is nothing to pick, and the deed then yields null instead of a
    /// request. The index of the choice is drawn below the number of rewards, so with 5 rewards it
    /// is 0 to 4.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(Player.Part<RunScreen>().IsOpen ? 0 : 3, ChooseFloor),
        new(4, () => AnyFloor() is not 0 and var floor
            ? Twice(new cq_darklair_choice_reward { Zone_meta_id = floor, Choice_reward_idx = Log.Random.Next(m_floors[floor].Reward_meta_ids.Count) }) : null),
        new(1, () => AnyFloor() is not 0 and var floor ? Twice(new cq_darklair_show_reward { Zone_meta_id = floor }) : null),
    ];

    /// <summary>
    /// Takes the first dungeon row of type DarkLair. First throws if the data has no such row.
    /// </summary>
    IEnumerable<dungeon_step_data> Steps => Play.Game.Data.Rows<dungeon_data>().Values.First(row => row.Type == DungeonType_e.DarkLair).Step_meta_ids
        .Select(step => Play.Game.Data.Find<dungeon_step_data>(step)!);

    /// <summary>Gives the character what the entry and the boxes cost.</summary>
    public override void Prepare(Character character)
    {
        // The three costs are read from the first step only, so deeper floors are covered as far
        // as they ask for the same items.
        dungeon_step_data floor = Steps.First();
        foreach (int thing in (int[])[floor.Need_item_meta_id, floor.Magicstick_item_meta_id, floor.Reward_show_item_meta_id])
            Play.Game.Inventory.Give(character, thing, Things);
    }

    public override void Enter(CharacterInfo2 self) => Player.Send(new cq_darklair_reward_infos());

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_darklair_reward_infos answer:
                // An answer replaces all floors, while the notice below overwrites just the floors
                // it names.
                m_floors.Clear();
                answer.Reward_infos.ForEach(floor => m_floors[floor.Zone_meta_id] = floor);
                break;
            case sn_darklair_update_reward_infos notice:
                notice.Update_reward_infos.ForEach(floor => m_floors[floor.Zone_meta_id] = floor);
                break;
            case sa_darklair_choice_reward answer when m_floors.TryGetValue(answer.Zone_meta_id, out darklair_reward_info? floor):
                // The order of the answers decides which box is filled. A floor with (0, 0) that
                // gets reward 501 becomes (501, 0), and a following 502 makes it (501, 502).
                if (floor.Normal_reward_meta_id == 0)
                    floor.Normal_reward_meta_id = answer.Reward_meta_id;
                else
                    floor.Magicstick_reward_meta_id = answer.Reward_meta_id;
                Play.Holdings.Promise(RewardPreview.Of(Play.Game.Data, answer.Reward_meta_id));
                break;
            case sa_darklair_show_reward answer:
                m_floors[answer.Zone_meta_id].Show_rewards = true;
                break;
            case sa_dungeon_select:
                Player.MustEnter = true;
                break;
        }
    }

    /// <summary>
    /// The reward ids are joined into one string because lists inside a tuple would be equal only
    /// if they were the same object. Their order therefore counts too.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
    [
        new("boxes of the dark lair", Fact.Set(m_floors.Values.Select(floor => (floor.Zone_meta_id, floor.Normal_reward_meta_id,
                floor.Magicstick_reward_meta_id, floor.Show_rewards, string.Join('/', floor.Reward_meta_ids)))),
            Fact.Set(character.Get<DarkLairRewardState>().Floors.Select(floor => (floor.Key, floor.Value.First, floor.Value.Second, floor.Value.AreShown,
                string.Join('/', floor.Value.Rewards))))),
    ];

    /// <summary>Returns the zone of any floor with closed boxes that the player can open; 0 if there is none.</summary>
    int AnyFloor() => Log.Pick(m_floors.Where(floor => floor.Value.Magicstick_reward_meta_id == 0 || Log.OneIn(10))).Key;

    /// <summary>
    /// Only steps for which Problem returns null are candidates. If none is left, the pick gives
    /// null and no request is made.
    /// </summary>
    cq_dungeon_select? ChooseFloor() => Play.Game.Read(() => Log.Pick(Steps.Where(step =>
        Play.Game.Get<Dungeons>().Problem(Player.Character, step.Zone_meta_id) is null))) is not { } floor ? null
        : new() { Zone_meta_id = floor.Zone_meta_id, Dungeon_step_meta_id = floor.Meta_id };
}
