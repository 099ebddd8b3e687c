namespace Ardo.Realm.Net;

/// <summary>How far a player has logged in.</summary>
public enum Stage { Connected, Lobby, World }
