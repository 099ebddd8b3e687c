using Ardo.Realm.Accounts;
using Ardo.Realm.Pvp;
using Ardo.Realm.World;
using ardo_msg;
using ardo_msg_field_pvp;
using result_code;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Duels in the field.</summary>
sealed class DuelScreen(RandomPlayer player) : ScreenPart(player)
{
    bool m_fights, m_isAsked;

    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => new cq_field_pvp_ask { Challenger_instant_id = Player.Unit, Defender_instant_id = Play.AnyPlayer().Unit }),
        new(1, () => Log.OneIn(3) ? new cq_field_pvp_reject { Defender_instant_id = Player.Unit }
            : new cq_field_pvp_accept { Defender_instant_id = Player.Unit }),
        new(1, () => new cq_field_pvp_ask_cancel { Challenger_instant_id = Player.Unit }),
    ];

    public override void Leave() => (m_fights, m_isAsked) = (false, false);

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_field_pvp_ask:
                m_isAsked = true;
                break;
            case sa_field_pvp_countdown or sa_field_pvp_start:
                (m_fights, m_isAsked) = (true, false);
                break;
            case sa_field_pvp_end end when end.Challenger_instant_id == Player.Unit || end.Defender_instant_id == Player.Unit:
                m_fights = false;
                break;
        }
    }

    public override void Refused(Id_e answer, ResultCode_e reason)
    {
        if (answer == Id_e.sa_field_pvp_cancel)
            (m_fights, m_isAsked) = (false, false);
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
        [new("duel", m_fights || m_isAsked, Play.Game.Get<FieldPvp>().IsBusy(avatar), Seconds: 14)];
}
