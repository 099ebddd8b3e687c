using Ardo.Combat;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;

namespace Ardo;

/// <summary>Whatever befalls somebody in the very moment of something else: afterwards he is free to go.</summary>
public sealed class UnluckyHeroRoadTests : FighterPlayer
{
    const int STONE = 30000009;

    static PCController Pc => UnitManager.Instance!.PC!;

    [Fact]
    public void Who_falls_as_he_stands_up_can_stand_up_again()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() => Realm.Game.Goods.Give(fighter, STONE, 2));
        Fall(fighter);
        StandUp();
        Await("he begins to rise", () => !Pc.p_UnitState.IsDead());
        Pass(0.5f);
        Fall(fighter);
        StandUp();
        Await("he stands", () => Pc.p_UnitState.IsMoveAble());
    }

    void Fall(Character who)
    {
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(who)!.Avatar!;
            Blows.Harm(avatar.Zone, avatar, avatar, 1_000_000);
        });
        Await("he has fallen", () => Pc.p_UnitState.IsDead());
    }

    void StandUp() => Press("stand up", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnResurrection);
}
