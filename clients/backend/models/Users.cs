/*
 * Describes a user and the installations, accounts and identifiers that belong to one.
 * QvNetSession accepts a User from the backend only if its UserId isn't empty. The lists in User
 * may be null.
 */
namespace QvNet.Models;

public class User
{
    public string? UserId { get; set; }
    public string? Name { get; set; }
    public Locale? Locale { get; set; }
    public List<UserPref>? UserPrefs { get; set; }
    public List<ServerPref>? ServerPrefs { get; set; }
    public DateTime? LastLogin { get; set; }
    public bool Deleted { get; set; }
    /// <summary>A sign-in leads to this user. Null where the backend doesn't say.</summary>
    public bool? Linked { get; set; }
    public List<TeamDataPref>? TeamDataPrefs { get; set; }
    public AccountReference? AccountReference { get; set; }
    public List<Installation>? Installations { get; set; }
}

public class Locale
{
    public string? LocaleCode { get; set; }
}

public class Installation
{
    public string? InstallationId { get; set; }
    public string? UserId { get; set; }
}

/// <summary>
/// Ties user and account by ids alone; Account holds the name and password but no user id.
/// </summary>
public class AccountReference
{
    public string? UserId { get; set; }
    public string? AccountId { get; set; }
}

public class Account
{
    public string? Username { get; set; }
    public string? Password { get; set; }
    public string? RecoveryEmail { get; set; }
}

public class Identifier
{
    public IdentifierType TypeEnum { get; set; }
    public string? Id { get; set; }
    public string? UserId { get; set; }
    public User? User { get; set; }
}

/// <summary>
/// Facebook is 0 and so what an unset TypeEnum reads as.
/// </summary>
public enum IdentifierType { Facebook, GameCenter, GooglePlayGames, Device, User, Firebase, PlayFab, Steam }
