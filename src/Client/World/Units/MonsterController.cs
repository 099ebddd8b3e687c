namespace Ardo.World;

/// <summary>Leads whoever can fight.</summary>
public class MonsterController : NPCController;
