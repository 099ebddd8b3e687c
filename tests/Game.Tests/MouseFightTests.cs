using Ardo.Combat;
using Ardo.Data;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.World;

namespace Ardo;

/// <summary>A player who clicks the skill slots on the screen has to fight as fast as one who uses the keys.</summary>
public sealed class MouseFightTests : FighterPlayer
{
    const int MEADOW = 21102001, HAND = 8, BLOWS = 50;

    /// <summary>Seconds from one click to the next, including the click itself.</summary>
    const float SOON = (HAND + 3) * Frame;

    static PCController Pc => UnitManager.Instance!.PC!;

    static InGameInfoBottom Belt => InGameInfoUI.Current!.m_bottomInfo;

    /// <summary>
    /// The player clicks a slot again and again, also while it cools down or is hidden. The skill has to start with the first click after the slot is ready.
    /// </summary>
    [Fact]
    public void A_skill_or_an_answer_is_struck_as_soon_as_it_stands_there()
    {
        GoToMeadow();
        Strike(Belt.m_ActiveSet.m_ActiveSkills[0].m_mainSkillSlot, () => { });
        int frames = 0;
        Strike(Belt.m_SpecialCounterSlot, () =>
        {
            if (++frames % BLOWS == 0) LogicManager.OnHit(null, Pc, Pc.p_Transform.Position, -Pc.p_Transform.Forward, 0, skill_meta.BeAttacked_e.ATTACKED);
        });
    }

    /// <summary>A seated character has to stand up for attacks, skills and dodging, since a player can hit the key for sitting by mistake in a fight.</summary>
    [Fact]
    public void Who_sits_gets_up_to_strike_and_to_evade()
    {
        GoToMeadow();
        foreach ((string what, Action press) in new (string, Action)[]
        {
            ("a blow", () => Press("Space")), ("a skill", () => Press("One")), ("evading", () => Pc.CommandDodge(Vector3.UnitX)),
            ("the slot", () => Press("the skill", () => Belt.m_ActiveSet.m_ActiveSkills[1].m_mainSkillSlot)),
        })
        {
            Await($"she stands before {what}", Pc.p_UnitState.IsIdle);
            Press("X");
            Await($"she sits before {what}", () => Pc.p_UnitState.IsStaySeated());
            press();
            Await($"she gets up for {what}", () => Pc.p_UnitState.IsSkill(), 1);
        }
    }

    void GoToMeadow()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(fighter)!.Avatar!;
            Travel.Send(avatar, MEADOW, avatar.Position);
        });
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == MEADOW && IsPlaying());
    }

    void Strike(HUDCoolTimeSlot slot, Action meanwhile)
    {
        Vector2 place = Place(slot.Node.Get<UiRect>()!);
        int frames = 0, struck = 0;
        float stands = 0, longest = 0;
        bool cools = slot.IsCoolTime;
        Await($"{slot.Node.Name} is struck three times", () =>
        {
            meanwhile();
            Devices.Mouse(place, pressed: ++frames % HAND == 0);
            stands = slot is { IsCoolTime: false, Node.ActiveInTree: true } ? stands + Frame : 0;
            longest = Math.Max(longest, stands);
            struck += slot.IsCoolTime && !cools ? 1 : 0;
            cools = slot.IsCoolTime;
            return struck == 3;
        });
        Devices.Mouse(place, pressed: false);
        Step();
        Assert.InRange(longest, 0, SOON);
    }
}
