using Ardo.Realm.Quests;
using Ardo.Realm.Social;
using ardo_msg_event;
using characterlevel_meta;
using jumping_meta;

namespace Ardo.Realm.Commerce;

/// <summary>During an event, each account can once move a character ahead to a higher level and a later point of the story.</summary>
public sealed class CharacterJumps(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers) => handlers.On<cq_jumping_character>((player, _) => Leap(player));

    internal bool WasRaised(Character character) => character.Account?.Get<CharacterJumpState>().Character == character.Id;

    internal static bool IsUsed(Account account) => account.Get<CharacterJumpState>().Character != 0;

    void Leap(Player player)
    {
        jumping_data? offer = server.Data.Find<jumping_data>(server.Get<LiveEvents>().Running(eventType_e.Jumping)?.Jumping_meta_id ?? 0);
        if (player.Avatar is not { IsDead: false } avatar || offer is null || IsUsed(player.Account!)
            || avatar.Character.Level < offer.Condition_level_min || avatar.Character.Level > offer.Condition_level_max)
        {
            player.Refuse<sa_jumping_character>(ResultCode_e.JUMPING_CHARACTER_EVENT_CONDITION_ERROR);
            return;
        }
        player.Account!.Get<CharacterJumpState>().Character = avatar.Character.Id;
        server.Get<QuestTracker>().SkipTo(avatar, offer.Complete_main_quest_meta_id);
        // The target level begins at the experience at which the previous level ends.
        long missing = (server.Data.Find<characterlevel_data>(offer.Target_level - 1)?.MaxExp ?? 0) - avatar.Character.Exp;
        if (missing > 0)
            Rewards.Give(avatar, [new AssetReward(RewardType_e.exp, (int)missing)], server);
        player.Send(new sa_jumping_character());
        server.Get<QuestTracker>().SendAll(avatar);
        server.Get<AttendanceRewards>().Tell(player);
    }
}
