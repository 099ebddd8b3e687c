using Ardo.Wire;
using action_meta;
using ardo_msg_skill;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// Base class of the mini games in which players are transformed into other units. Hits do no damage there, and the realm itself determines whom they hit.
/// </summary>
public abstract class TransformationGame(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
    : MiniGame(server, zone, people, neighbours)
{
    /// <summary>Tolerance for hits in metres, since client and server see positions at slightly different times.</summary>
    const double Slack = 0.5;

    readonly RollbackDictionary<MiniGamePlayer, int> m_bodies = [];

    /// <summary>Returns the ID of the unit into which the player is transformed; 0 for none.</summary>
    public int TransformationOf(MiniGamePlayer miniGamePlayer) => m_bodies.GetValueOrDefault(miniGamePlayer);

    protected void Transform(MiniGamePlayer miniGamePlayer, int unit)
    {
        m_bodies[miniGamePlayer] = unit;
        if (miniGamePlayer.Avatar is { } avatar)
            Zone.SetVariables(avatar, (SyncVar.UNIT_META_ID_DISPLAY, unit));
    }

    /// <summary>Restores the transformation of a player who reconnects.</summary>
    protected override void Equip(MiniGamePlayer miniGamePlayer)
    {
        if (TransformationOf(miniGamePlayer) is > 0 and int unit)
            miniGamePlayer.Avatar!.Variables[SyncVar.UNIT_META_ID_DISPLAY] = unit;
    }

    /// <summary>Handles a skill's hit on the players in <paramref name="met"/>.</summary>
    protected abstract void Land(MiniGamePlayer by, SkillCast skillCast, timeline_event blow, IReadOnlyList<MiniGamePlayer> met);

    protected internal override void OnSkillCast(Avatar by, SkillCast skillCast)
    {
        if (Of(by) is not { } miniGamePlayer)
            return;
        foreach (timeline_event blow in SkillHits.Of(skillCast.Skill, Server.Data.Find<action_data>))
        {
            Zone.After(TimeSpan.FromSeconds(blow.Event_frame / SkillCast.FramesPerSecond), () =>
            {
                if (Step == Event_Zone_Step_e.Started && by.SkillCast == skillCast && Of(by) == miniGamePlayer)
                    Land(miniGamePlayer, skillCast, blow,
                        [.. Entrants.Where(other => other != miniGamePlayer && other.IsHere && HitResolver.Meets(by.Position, blow, other.Avatar!, Slack))]);
            });
        }
    }

    /// <summary>Pushes back the players who were hit, and shows this to everybody.</summary>
    protected void Push(MiniGamePlayer by, SkillCast skillCast, timeline_event blow, IEnumerable<MiniGamePlayer> met)
    {
        List<HitInfo> hits = [];
        foreach (Avatar avatar in met.Select(miniGamePlayer => miniGamePlayer.Avatar!))
        {
            HitInfo hit = HitResolver.HitOn(avatar, by.Avatar!, blow);
            (hit.CurrentHp, hit.MaxHp) = (avatar.Hp, avatar.MaxHp);
            hits.Add(hit);
            avatar.Goal = null;
            avatar.Position = avatar.Position with { X = hit.DestPosition_x, Y = hit.DestPosition_y, Z = hit.DestPosition_z };
        }
        if (hits.Count > 0)
        {
            Zone.Broadcast(by.Avatar!, new sn_skill_hit
            {
                AttackInstantId = by.UnitId, SkillMetaId = skillCast.Skill.Meta_id, HitInfos = hits, Hit_attribute_type = blow.Hit_attribute_type,
            }, true);
        }
    }
}
