namespace Ardo.World;

/// <summary>The default view, from behind the unit.</summary>
public sealed class FollowTargetBackView : FollowTarget;
