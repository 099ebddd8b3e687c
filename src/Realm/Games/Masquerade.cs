using Ardo.Wire;
using action_meta;
using ardo_msg_skill;
using zone_meta;

namespace Ardo.Realm.Games;

/// <summary>A game in which one is something else: a duck, a goose, a barrel. Blows harm nobody there, and the realm itself sees whom they meet.</summary>
public abstract class Masquerade(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
    : Game(server, zone, people, neighbours)
{
    const double Frames = 30;

    /// <summary>What both sides saw a moment apart.</summary>
    const double Slack = 0.5;

    readonly StepMap<Entrant, int> m_bodies = [];

    /// <summary>What somebody is now; 0 for himself.</summary>
    public int BodyOf(Entrant entrant) => m_bodies.GetValueOrDefault(entrant);

    protected void Turn(Entrant entrant, int unit)
    {
        m_bodies[entrant] = unit;
        if (entrant.Avatar is { } avatar)
            Zone.Change(avatar, (SyncVar.UNIT_META_ID_DISPLAY, unit));
    }

    /// <summary>Whoever has lost his line comes back as what he was.</summary>
    protected override void Equip(Entrant entrant)
    {
        if (BodyOf(entrant) is > 0 and int unit)
            entrant.Avatar!.Variables[SyncVar.UNIT_META_ID_DISPLAY] = unit;
    }

    /// <summary>Somebody's blow has landed.</summary>
    protected abstract void Land(Entrant by, Deed deed, timeline_event blow, IReadOnlyList<Entrant> met);

    protected internal override void Perform(Avatar by, Deed deed)
    {
        if (Of(by) is not { } entrant)
            return;
        foreach (timeline_event blow in SkillBlows.Of(deed.Skill, Server.Data.Find<action_data>))
        {
            Zone.After(TimeSpan.FromSeconds(blow.Event_frame / Frames), () =>
            {
                if (Step == Event_Zone_Step_e.Started && by.Deed == deed && Of(by) == entrant)
                    Land(entrant, deed, blow,
                        [.. Entrants.Where(other => other != entrant && other.IsHere && Blows.Meets(by.Place, blow, other.Avatar!, Slack))]);
            });
        }
    }

    /// <summary>Everybody sees somebody jump or stagger.</summary>
    protected void Push(Entrant by, Deed deed, timeline_event blow, IEnumerable<Entrant> met)
    {
        List<HitInfo> hits = [];
        foreach (Avatar avatar in met.Select(entrant => entrant.Avatar!))
        {
            HitInfo hit = Blows.On(avatar, by.Avatar!, blow, Zone.Ground);
            (hit.CurrentHp, hit.MaxHp) = (avatar.Hp, avatar.MaxHp);
            hits.Add(hit);
            avatar.Goal = null;
            avatar.Place = avatar.Place with { X = hit.DestPosition_x, Y = hit.DestPosition_y, Z = hit.DestPosition_z };
        }
        if (hits.Count > 0)
        {
            Zone.Tell(by.Avatar!, new sn_skill_hit
            {
                AttackInstantId = by.UnitId, SkillMetaId = deed.Skill.Meta_id, HitInfos = hits, Hit_attribute_type = blow.Hit_attribute_type,
            }, true);
        }
    }
}
