using ardo_msg_inventory;

namespace Ardo.World;

public sealed partial class PlayerView
{
    /// <summary>The appearance of the character to show.</summary>
    public readonly record struct Param(
        int nCharacterMetaId, Color hairColor, Color eyeColor, Color skinColor, List<Equip_Item_Info2>? equipList,
        UnitData.CostumeEquipInfo equipCostume,
        string Name, bool bViewChair, bool bLayerSet, bool bUseSystemCostume)
    {
        public static Param Of(
            int nCharacterMetaId, int hairIndex, int eyeIndex, int skinIndex, List<Equip_Item_Info2>? equipList,
            UnitData.CostumeEquipInfo equipCostume,
            string name, bool bViewChair, bool bLayerSet, bool bUseSystemCostume)
        {
            GameDataFunc.GetCharacterColors(hairIndex, eyeIndex, skinIndex, out Color hair, out Color eye, out Color skin);
            return new(nCharacterMetaId, hair, eye, skin, equipList, equipCostume, name, bViewChair, bLayerSet, bUseSystemCostume);
        }
    }

    /// <summary>The parent node of a character view in a window, and the component that turns the character.</summary>
    public sealed class PlayerViewBox
    {
        public Node? objPlayerViewParent;
        public DragTurn? spinWithMouse;

        public void SetInit() => spinWithMouse?.Target?.LocalRotation = Quaternion.Identity;

        /// <summary>Compensates the scale of the window, so that the model keeps its own size.</summary>
        public void SetScale()
        {
            if (objPlayerViewParent is { } parent && parent.Scale != Vector3.One) parent.LocalScale /= parent.Scale;
        }
    }
}
