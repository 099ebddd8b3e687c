using Ardo.Data;
using Ardo.Options;

namespace Ardo.World;

// Whose shadows the player wants to see.
public sealed partial class UnitManager
{
    /// <summary>Lets every unit follow the options.</summary>
    public void setShadow()
    {
        foreach (UnitController unit in Units) SetShadow(unit);
    }

    public void SetShadow(UnitController unit)
    {
        OPTION_STATE wanted = DataManager.Instance.Access<SystemOption>().UseShadow;
        bool casts = wanted == OPTION_STATE.eAllOn || (wanted == OPTION_STATE.eMyOn && unit == PC);
        foreach (Renderer renderer in unit.p_UnitRender.p_Renderers) renderer.CastsShadow = casts;
    }
}
