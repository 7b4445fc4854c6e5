/*
 * Describes the exchange between a user and support, and the codes and gifts handed out. A
 * SupportTicket holds messages and facts about the device, and a SupportMessage may bring a
 * SupportContentCode. Both links also run backwards, so code that walks the objects must expect
 * circles.
 */
namespace QvNet.Models;

[Unused]
public class UserGift
{
    public int Id { get; set; }
    public string? Json { get; set; }
    public DateTime SendTime { get; set; }
    public string? Category { get; set; }
    public string? RecipientId { get; set; }
    public string? SenderId { get; set; }
}

/// <summary>
/// UserList is one string, so a reader must know how the users in it are separated.
/// </summary>
public class Redeemable
{
    public string? Id { get; set; }
    public string? Json { get; set; }
    public int Uses { get; set; }
    public string? UserList { get; set; }
    public bool IsActive { get; set; }
    public DateTime CreatedAt { get; set; }
    public DateTime? UpdatedAt { get; set; }
}

public class ContentCode : Redeemable
{
    public string? UserId { get; set; }
}

public class SupportContentCode : Redeemable
{
    public int SupportMessageId { get; set; }
    public SupportMessage? SupportMessage { get; set; }
}

public class Message
{
    public int Id { get; set; }
    public string? Content { get; set; }
    public string? Language { get; set; }
}

/// <summary>
/// SupportTicketId may be null, so a message can stand without a ticket.
/// </summary>
public class SupportMessage : Message
{
    public int? SupportTicketId { get; set; }
    public DateTime CreatedAt { get; set; }
    public DateTime? ViewedAt { get; set; }
    public string? AgentId { get; set; }
    public SupportTicket? SupportTicket { get; set; }
    public SupportContentCode? SupportContentCode { get; set; }
    public string? AgentName { get; set; }
}

/// <summary>
/// Message is a text apart from the Messages list; a change to one leaves the other as it was.
/// </summary>
public class SupportTicket
{
    public string? Message { get; set; }
    public string? Email { get; set; }
    public int Id { get; set; }
    public List<SupportMessage>? Messages { get; set; }
    public MetaDataContent? MetaDataContent { get; set; }
}

/// <summary>
/// The numbers can't be null, so one that was not reported reads as 0.
/// </summary>
public class MetaDataContent
{
    public string? Model { get; set; }
    public int GfxDeviceId { get; set; }
    public int GfxDeviceVendorId { get; set; }
    public int GfxMemory { get; set; }
    public int SystemMemory { get; set; }
    public string? Processor { get; set; }
    public string? Source { get; set; }
    public string? GameUserId { get; set; }
}
