/*
 * Lets players list, unlock and equip union skills. Unlocked skills are kept per account in
 * UnionSkillState, and the equipped ones per character in EquippedUnionSkills. Open adds to the
 * first, Wear accepts only what is listed there and writes the second, and Tell sends both to the
 * client together with the account's level sum.
 */
using ardo_msg_area;
using unionskill_meta;

namespace Ardo.Realm.Skills;

/// <summary>Union skills, which all characters of an account share. To unlock one, the levels of these characters have to add up to a certain sum.</summary>
public sealed class UnionSkills(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_unionskill_info>((player, _) => Tell(player));
        handlers.On<cq_unionskill_open>(Open);
        handlers.On<cq_unionskill_equip>(Wear);
        // During runs clients don't request the list of union skills, although the skills also work there. So it is sent without a request.
        server.Arrived += avatar =>
        {
            // Tell dereferences the session, so avatars without one are filtered out here, along
            // with bots.
            if (avatar is { Zone.Run: not null, Player: { IsBot: false, Session: not null } player })
                Tell(player);
        };
    }

    /// <summary>
    /// Computed afresh from all characters of the account at each call, so characters at levels 30
    /// and 25 give 55.
    /// </summary>
    static int LevelsOf(Account account) => account.Characters.Sum(character => character.Level);

    static void Tell(Player player)
    {
        Session session = player.Session!;
        player.Send(new sa_unionskill_info
        {
            Sum_char_lv = LevelsOf(session.Account),
            Equip_infos = [.. session.Character!.Get<EquippedUnionSkills>().Slots.Values],
            Open_infos = [.. session.Account.Get<UnionSkillState>().Open],
        });
    }

    void Open(Player player, cq_unionskill_open request)
    {
        Session session = player.Session!;
        unionskill_data? row = server.Data.Find<unionskill_data>(request.Unionskill_meta_id);
        // The first case that applies decides the answer. Pay has to stay last because it takes
        // the price: a request that fails an earlier check then costs nothing.
        ResultCode_e? problem =
            row is null ? ResultCode_e.UNIONSKILL_META_ERROR
            : session.Account.Get<UnionSkillState>().Open.Contains(row.Meta_id) ? ResultCode_e.UNIONSKILL_ALREADY_OPEN
            : LevelsOf(session.Account) < row.Unionskill_openlevel ? ResultCode_e.UNIONSKILL_OPENLEVEL_LIMIT
            : !server.Wallet.Pay(session.Character!, new Price(row.Cost_type, row.Cost_value)) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (player.Refuse<sa_unionskill_open>(problem))
            return;
        session.Account.Get<UnionSkillState>().Open.Add(row!.Meta_id);
        player.Send(new sa_unionskill_open { Unionskill_meta_id = row.Meta_id });
    }

    void Wear(Player player, cq_unionskill_equip request)
    {
        Session session = player.Session!;
        unionskill_data? row = server.Data.Find<unionskill_data>(request.Unionskill_meta_id);
        // The level sum is checked here too, so having unlocked a skill isn't enough if the sum is
        // below its opening level. The equipping character's own level is a separate condition.
        ResultCode_e? problem =
            row is null ? ResultCode_e.UNIONSKILL_META_ERROR
            : !session.Account.Get<UnionSkillState>().Open.Contains(row.Meta_id) ? ResultCode_e.UNIONSKILL_DO_NOT_OPEN
            : LevelsOf(session.Account) < row.Unionskill_openlevel ? ResultCode_e.UNIONSKILL_OPENLEVEL_LIMIT
            : session.Character!.Level < row.Unionskill_equiplevel ? ResultCode_e.UNIONSKILL_EQUIPLEVEL_LIMIT
            : null;
        if (player.Refuse<sa_unionskill_equip>(problem))
            return;
        // Slots holds one skill per slot type, so this replaces whatever was equipped in the same
        // slot.
        session.Character!.Get<EquippedUnionSkills>().Slots[row!.Equip_slot] = row.Meta_id;
        player.Send(new sa_unionskill_equip { Unionskill_meta_id = row.Meta_id });
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }
}
