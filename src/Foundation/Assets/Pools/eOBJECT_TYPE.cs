namespace Ardo.Assets;

/// <summary>The types of objects for which there are pools; see <see cref="PoolRule"/>.</summary>
public enum eOBJECT_TYPE
{
    None = 0,
    PC = 1,
    OtherPC = 2,
    Monster = 3,
    NPC = 4,
    BattleNPC = 5,
    Prop = 6,
    Gimmick = 7,
    Crop = 8,
    MapItem = 9,
    Flag = 10,
    Model = 11,
    Effect = 12,
    Projectile = 13,
    Item = 14,
    Sound = 15,
    ViewCharacter = 16,
    WorldProp = 17,
    _Max_ = 18,
}
