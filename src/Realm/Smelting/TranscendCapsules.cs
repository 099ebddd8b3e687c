using Ardo.Wire;
using ardo_msg_inventory;
using characterlevel_meta;
using transcendadd_meta;

namespace Ardo.Realm.Smelting;

/// <summary>
/// Transcendence experience. Characters who have unlocked transcendence gain it together with normal experience. Each attempt costs some of it, and players put
/// it into capsules. Using a capsule counts as a failed attempt, and each failed attempt adds to the bonus for a later one.
/// </summary>
public sealed class TranscendCapsules(GameServer server) : IFeature
{
    const int PerLevel = 1000, Most = 10 * PerLevel;

    Wire.GameConstants.TranscendValue Rules => server.Data.Config.transcend;

    public void Register(RequestHandlers handlers) => handlers.On<cq_transcend_capsule_make>(Make);

    /// <summary>Adds transcendence experience. The amount depends on how large a part of the current level the character has gained.</summary>
    internal static void AddExperience(Avatar avatar, long learned, GameData data)
    {
        Character character = avatar.Character;
        if (!data.IsOpen(DisplayUIType_e.Smelting_Transcend, character))
            return;
        long level = MaxExp(character.Level) - MaxExp(character.Level - 1);
        TranscendExperience transcendExperience = character.Get<TranscendExperience>();
        if (level > 0)
            transcendExperience.Amount = Math.Min(Most, transcendExperience.Amount + (learned * (double)PerLevel / level));
        Show(avatar);

        long MaxExp(int of) => data.Find<characterlevel_data>(of)?.MaxExp ?? 0;
    }

    internal static void Spend(Player player, long cost)
    {
        player.Session!.Character!.Get<TranscendExperience>().Amount -= cost;
        if (player.Avatar is not { } avatar)
            return;
        Show(avatar);
        Stats.Tell(avatar, SyncVar.PC_TRANSCEND_EXP);
    }

    internal static void Show(Avatar avatar) => avatar.Variables[SyncVar.PC_TRANSCEND_EXP] = (int)avatar.Character.Get<TranscendExperience>().Amount;

    /// <summary>Returns why the character can't use a capsule now; null if it can.</summary>
    internal ResultCode_e? Problem(Character character) => character.Get<TranscendFailures>().Failures < MostFailures ? null
        : ResultCode_e.TRANSCEND_ALREADY_MAX;

    /// <summary>Uses a capsule, which counts like a failed attempt.</summary>
    internal void Open(Player player)
    {
        TranscendFailures transcendFailures = player.Session!.Character!.Get<TranscendFailures>();
        transcendFailures.Failures = Math.Min(transcendFailures.Failures + 1, MostFailures);
        player.Send(new sa_transcend_fail_num { Transcend_fail_num = transcendFailures.Failures });
    }

    int MostFailures => server.Data.Rows<transcendadd_data>().Keys.DefaultIfEmpty().Max();

    void Make(Player player, cq_transcend_capsule_make request)
    {
        Character character = player.Session!.Character!;
        long cost = (long)Rules.transcendequip_equip_exp_item_need_exp * request.Capsule_make_count;
        ResultCode_e? problem = player.Avatar is null || Rules.transcendequip_equip_exp_item_meta_id == 0 || cost < 1 ? ResultCode_e.INVALID_PARAMETER
            : character.Get<TranscendExperience>().Amount < cost ? ResultCode_e.TRANSCEND_NOT_ENOUGH_MONEY
            : !server.Inventory.HasRoomFor(character, (Rules.transcendequip_equip_exp_item_meta_id, request.Capsule_make_count)) ? ResultCode_e.ITEM_FULL
            : null;
        if (player.Refuse<sa_transcend_capsule_make>(problem))
            return;
        Spend(player, cost);
        server.Inventory.Give(character, Rules.transcendequip_equip_exp_item_meta_id, request.Capsule_make_count);
        player.Send(new sa_transcend_capsule_make());
    }
}
