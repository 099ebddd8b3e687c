namespace Ardo.Realm.Net;

/// <summary>How far a player has come.</summary>
public enum Stage { Connected, Lobby, World }
