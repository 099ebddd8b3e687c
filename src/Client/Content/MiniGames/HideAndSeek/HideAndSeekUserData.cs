/*
 * Extends the common mini game player data with the role and score in hide-and-seek; InstanceId is
 * another name for UnitId.
 */
namespace Ardo.Content;

public sealed class HideAndSeekUserData(int nInstanceId, string strName = "") : MiniGameUserData(nInstanceId, strName)
{
    public int InstanceId => UnitId;

    public bool IsTagger { get; set; }

    public int Point { get; set; }
}
