#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Badge;
struct ReleaseTime;

struct AdvancedAccountMigrationNumberResponse : Model<AdvancedAccountMigrationNumberResponse> {
    std::int64_t MigrationNumber = 0;
    DateTime ExpireAt;
};

struct AdvancedAccountCreateMigrationNumberRequest : Model<AdvancedAccountCreateMigrationNumberRequest> {
    std::optional<std::string> GameServiceId;
    std::optional<std::string> Password;
    std::optional<std::string> ConfirmPassword;
};

struct AdvancedAccountRegisterRequest : Model<AdvancedAccountRegisterRequest> {
    std::optional<std::string> GameServiceId;
    std::int64_t Timestamp = 0;
};

struct AdvancedAccountRegisterResponse : Model<AdvancedAccountRegisterResponse> {
    std::shared_ptr<Net::Badge> Badge;
};

struct AdvancedAccountLoginRequest : Model<AdvancedAccountLoginRequest> {
    std::optional<std::string> GameServiceId;
    std::optional<std::string> Ud;
    std::int64_t Timestamp = 0;
};

struct AdvancedAccountLoginResponse : Model<AdvancedAccountLoginResponse> {
    DateTime ServerTime;
    std::shared_ptr<Net::ReleaseTime> ReleaseTime;
    int FileSizeThreshold = 0;
};

struct AdvancedAccountLoginByMigrationNumberRequest : Model<AdvancedAccountLoginByMigrationNumberRequest> {
    std::optional<std::string> GameServiceId;
    std::optional<std::string> Ud;
    std::int64_t MigrationNumber = 0;
    std::optional<std::string> Password;
    bool Force = false;
    int PurchaseType = 0;
};

}
