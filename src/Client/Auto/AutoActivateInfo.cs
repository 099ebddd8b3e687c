using activate_meta;

namespace Ardo.Auto;

/// <summary>The place in a dungeon at which the server wants automatic play to go on.</summary>
public sealed record AutoActivateInfo(activate_data? ActivateMetaData, Vector3 ActivatePosition, ActiveType_e Type);
