using activate_meta;

namespace Ardo.Auto;

/// <summary>An order of the server in a dungeon: the position to which automatic play should move next.</summary>
public sealed record AutoActivateInfo(activate_data? ActivateMetaData, Vector3 ActivatePosition, ActiveType_e Type);
