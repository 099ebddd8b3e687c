/*
 * Handles a cleared lair floor's reward boxes from creation to opening. When a run is won,
 * DarkLairRun calls Fill for each member, which stores the boxes in the character's
 * DarkLairRewardState under the floor's zone id. The player's later requests reach Open and Show,
 * which look the boxes up by that id, check them, take any payment and only then change the state.
 * Info turns stored boxes into the client's form, for both the full list and a single update.
 */
using ardo_msg_dungeon;
using dungeon_step_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>The reward boxes of the Dark lair: one is free, a second one costs an item, and another item shows the contents of all boxes.</summary>
public sealed class DarkLairRewards(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_darklair_reward_infos>((player, _) =>
            player.Send(new sa_darklair_reward_infos { Reward_infos = [.. player.Session!.Character!.Get<DarkLairRewardState>().Floors.Select(Info)] }));
        handlers.On<cq_darklair_choice_reward>(Open);
        handlers.On<cq_darklair_show_reward>(Show);
    }

    /// <summary>Creates new boxes for a floor. The rewards are rolled from the dungeon step's table and placed in random order.</summary>
    internal void Fill(Character character, DungeonStep place)
    {
        // Each group yields one box. Draw gives 0 when it finds no reward, and such boxes are
        // dropped, so 0 can mean "no reward" everywhere else.
        int[] rewards = [.. (place.Step.Choice_reward_group ?? []).Select(box => Draw(box.Infos ?? [])).Where(reward => reward > 0)];
        server.Random.Shuffle(rewards);
        // Floors count from 1: clearing the step at index 2 stores 3, the index that DungeonEntry
        // admits next. This comes before the early return so that a floor without boxes still
        // unlocks the next one.
        character.Get<DungeonLog>().Floor = place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id) + 1;
        if (rewards.Length == 0)
            return;
        // Clearing the same floor again replaces its boxes, including what was opened or shown.
        DarkLairRewardState.FloorBoxes boxes = character.Get<DarkLairRewardState>().Floors[place.Zone.Meta_id] = new() { Rewards = [.. rewards] };
        server.PlayerOf(character)?.Send(new sn_darklair_update_reward_infos { Update_reward_infos = [Info(new(place.Zone.Meta_id, boxes))] });
    }

    int Draw(List<choice_reward_info> infos) => WeightedChoice.Draw(infos, info => info.Weight_rate, server.Random)?.Reward_meta_id ?? 0;

    static darklair_reward_info Info(KeyValuePair<int, DarkLairRewardState.FloorBoxes> floor) => new()
    {
        Zone_meta_id = floor.Key, Normal_reward_meta_id = floor.Value.First, Magicstick_reward_meta_id = floor.Value.Second,
        Show_rewards = floor.Value.AreShown, Reward_meta_ids = floor.Value.Rewards,
    };

    void Open(Player player, cq_darklair_choice_reward request)
    {
        Character character = player.Session!.Character!;
        DarkLairRewardState.FloorBoxes? boxes = character.Get<DarkLairRewardState>().Floors.GetValueOrDefault(request.Zone_meta_id);
        // A missing floor or an index outside the list gives 0, which is refused below.
        int reward = boxes?.Rewards.ElementAtOrDefault(request.Choice_reward_idx) ?? 0;
        int pin = DungeonStep.Of(request.Zone_meta_id, server.Data)?.Step.Magicstick_item_meta_id ?? 0;
        bool isSecond = boxes?.First > 0;
        // Payment comes last in the chain, so a request refused for another reason costs nothing.
        ResultCode_e? problem = player.Avatar is null || reward == 0 || boxes!.Second > 0 || boxes.First == reward ? ResultCode_e.INVALID_PARAMETER
            : isSecond && !server.Wallet.Pay(character, Price.Of(pin, 1)) ? ResultCode_e.NOT_ENOUGH_MONEY : null;
        if (player.Refuse<sa_darklair_choice_reward>(problem))
            return;
        (boxes!.First, boxes.Second) = isSecond ? (boxes.First, reward) : (reward, 0);
        player.Send(new sa_darklair_choice_reward { Zone_meta_id = request.Zone_meta_id, Reward_meta_id = reward });
        RolledReward.Roll(character, server, reward).Give(player.Avatar!, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Dungeon);
    }

    void Show(Player player, cq_darklair_show_reward request)
    {
        Character character = player.Session!.Character!;
        DarkLairRewardState.FloorBoxes? boxes = character.Get<DarkLairRewardState>().Floors.GetValueOrDefault(request.Zone_meta_id);
        int glass = DungeonStep.Of(request.Zone_meta_id, server.Data)?.Step.Reward_show_item_meta_id ?? 0;
        // The pattern also rejects null, so unknown floors and boxes already shown are refused
        // before the item is taken.
        if (player.Refuse<sa_darklair_show_reward>(boxes is not { AreShown: false } ? ResultCode_e.INVALID_PARAMETER
            : !server.Wallet.Pay(character, Price.Of(glass, 1)) ? ResultCode_e.NOT_ENOUGH_MONEY : null))
            return;
        boxes!.AreShown = true;
        player.Send(new sa_darklair_show_reward { Zone_meta_id = request.Zone_meta_id });
    }
}
